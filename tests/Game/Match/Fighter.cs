using Skirmora.Online;
using Skirmora.Tests.Game.Abilities;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Game.Match;

/// <summary>One of several players of a match, each with a whole game to themselves.</summary>
public sealed class Fighter : IClientScript
{
    private readonly TestScene scene;
    private readonly List<string> heard = [];

    public Fighter(string folder, Rooms server, string name, string character)
    {
        Profile.Use(folder);
        TestContent.Load();
        TestScene.Join(server, name);
        scene = new(Assets.Load<CharacterData>(character));
        TestScene.DrivesServer = false;

        Note<IngameCharacterDamageReceive>();
        Note<IngameCharacterDamageReceiveComplete>();
        Note<IngameCharacterDieRequest>();
        Note<IngameCharacterKillReceive>();
        Note<IngameCharacterKillReceiveComplete>();
        Note<IngameCharacterDieReceive>();
        Note<IngameCharacterDieReceiveComplete>();
        Note<IngameCharacterExit>();
        Note<IngameCharacterDeinitializationComplete>();
        scene.Spawn(DataHub.Account.ActiveCharacter.Data);
    }

    private static CharacterControl Me => Manager_Game.I.Characters.MyCharacter!;
    private static CharacterControl Other => Manager_Game.I.Characters.All.First(it => it != Me);

    public void Step(float seconds) => scene.Step(seconds);

    public object? Ask(string what) => what switch
    {
        "strike" => Do(() => CharacterInteract.SendDamage(Me, Other.ViewID, Damage.Editor, 1000)),
        "arm" => Do(() => { Me.Arm(); Other.Arm(); }),
        "hold attack" => Do(() => scene.Hold(TestAbilities.Attack)),
        "release attack" => Do(() => scene.Release(TestAbilities.Attack)),
        "silence" => Do(() => Me.Charm(Other, Silence)),
        "know silence" => Do(() => TestAbilities.Known(Silence)),
        "cleanse" => Do(Me.Charms.RequestCleanse),
        "silenced" => $"{Me.Property.State.IsSilent} {Other.Property.State.IsSilent}",
        "heard" => string.Join(' ', heard),
        "me" => Describe(Me),
        "other" => Describe(Other),
        "count" => Manager_Game.I.Characters.All.Count,
        _ => throw new ArgumentException(what),
    };

    private static SilenceCharmData Silence => new() { duration = 9, category = CharmSettings.I.categoryForNegativeCharm };

    private static object? Do(Action act)
    {
        act();
        return null;
    }

    private static string Describe(CharacterControl it) => $"{it.State} {it.Health}/{it.MaxHealth}, {it.KillCount} kills";

    private void Note<TEvent>() => scene.Listen<TEvent>(_ => heard.Add(typeof(TEvent).Name["IngameCharacter".Length..]), order: int.MinValue);
}
