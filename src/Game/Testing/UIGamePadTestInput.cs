/*
 * Pairs each configured button with an action on the player's own character. OnCreate builds the
 * table, and OnFrame goes through it while the build mode is among the available ones and the
 * parent has a character. The actions receive that character at the moment of the key, so they
 * keep no reference to an earlier one.
 */
namespace Skirmora.Game;

/// <summary>A key for each wonder, among the controls of a match. It acts when the key goes up, one at a time.</summary>
public sealed class UIGamePadTestInput : UIGamePadComponent
{
    public required BuildMode[] availableModes;

    public required string warpSomewhereButtonName, killPseudoButtonName, killCreepButtonName, getPennyButtonName, getDimeButtonName,
        selfHealButtonName, selfDamageButtonName;

    /// <summary>
    /// Its order is the priority: if two keys go up in the same frame, only the earlier entry acts.
    /// It is empty until OnCreate.
    /// </summary>
    private (string button, Action<CharacterControl> act)[] wonders = [];

    public override string RewiredActionID => "";

    public override bool IsActive => availableModes.Contains(AppSettings.I.BuildMode);

    protected override void OnCreate()
    {
        base.OnCreate();
        // The button names are read here once, so changing those fields later has no effect on the
        // table.
        wonders =
        [
            (warpSomewhereButtonName, Wonders.Warp),
            (killPseudoButtonName, static me => Wonders.Kill(me, it => IsOfOtherRace(me, it) && Wonders.IsPseudoPlayer(it))),
            (killCreepButtonName, static me => Wonders.Kill(me, it => IsOfOtherRace(me, it) && Wonders.IsCreep(it))),
            (getPennyButtonName, static me => Wonders.GetCoin(me, static worth => worth == 1)),
            (getDimeButtonName, static me => Wonders.GetCoin(me, static worth => worth > 1)),
            (selfHealButtonName, static me => ChangeHealth(me, isHeal: true)),
            (selfDamageButtonName, static me => ChangeHealth(me, isHeal: false)),
        ];
    }

    protected override void OnFrame()
    {
        if (!IsActive || Parent?.Control is not { } me) return;
        foreach (var (button, act) in wonders)
            if (RewiredInputController.Player.GetButtonUp(button))
            {
                act(me);
                return;
            }
    }

    /// <summary>
    /// Here a different race is enough to be a target; CanTarget is not asked, as it is in the
    /// testers' hotkeys.
    /// </summary>
    private static bool IsOfOtherRace(CharacterControl me, CharacterControl it) => it.data.profile.race != me.data.profile.race;

    /// <summary>
    /// The character is both source and target, and the share is a tenth.
    /// </summary>
    private static void ChangeHealth(CharacterControl me, bool isHeal) => Wonders.ChangeHealth(me, me, isHeal, Wonders.ShareOf(me, .1f));
}
