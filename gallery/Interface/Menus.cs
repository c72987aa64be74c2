/*
 * Opens the game's windows through the actions and messages of the game itself, on an account with
 * some progress. A template holds a Visit with a list of steps. When it starts, Play fills the
 * account if that is still to be done, and Walk then runs the steps with a pause after each. Show
 * puts the lobby first, so its windows open over it; login, title and screen saver come without
 * it. CloseAll clears the scene but spares persistent objects.
 */
using Skirmora.Content;

namespace Skirmora.Gallery;

/// <summary>The game's own windows, each opened as the game opens it, by somebody who has played for a while.</summary>
public static class Menus
{
    /// <summary>
    /// Has to stay above Templates, which reads this field while it is initialised. Show gets no
    /// way here, so opening the lobby is its one step.
    /// </summary>
    public static readonly Template Lobby = Show("lobby");

    public static readonly Template[] Templates =
    [
        new("menus/login", () => new(new Visit(() => Boot.Build().Single().Enter()))),
        new("menus/title", () => new(new Visit(() => Title.Build().Single().Enter()))),
        Lobby,
        Show("roster", Actions.OpenRoster),
        Show("character", Actions.OpenCharacter),
        Show("skill", Actions.OpenRoster, Actions.OpenSkill),
        Show("talents", Actions.OpenTechtree),
        Show("talent", Actions.OpenTechtree, Actions.OpenTalent),
        Show("milestones", Actions.OpenMilestones),
        Show("milestones-ahead", new MenuAction(_ => DataHub.Account.OpenMilestoneWindow(DataHub.Account.ActiveMilestoneItem))),
        Show("notification", new MenuAction(_ => TellOfGoal())),
        Show("shop", Actions.OpenShop),
        Show("season", new MenuAction(_ => OpenSeason())),
        Show("modes", Actions.OpenGameModes),
        Show("account", Actions.OpenAccount),
        Show("nickname", Actions.OpenAccount, Actions.OpenAccountNickname),
        Show("settings", Actions.OpenSettings),
        new("menus/screen-saver", () => new(new Visit(() => Everywhere.ScreenSaver.Instantiate().Need<UIScreenSaver>().patience = -1))),
    ];

    /// <summary>With everything else that is in the scene.</summary>
    public static void CloseAll()
    {
        // Goes through a copy, because destroying objects may change Roots during the loop.
        foreach (GameObject it in Scenes.Roots.ToArray())
            if (!it.IsPersistent) it.Destroy();
    }

    /// <summary>
    /// Turns a way into steps: "skill" becomes lobby, roster, skill. Pip is called inside the step
    /// and not when the list is made, because it reads DataHub, which Play may have yet to
    /// initialise.
    /// </summary>
    private static Template Show(string name, params MenuAction[] way) => new($"menus/{name}", () => new(new Visit(
        [() => Actions.OpenLobby.Invoke(null!), .. way.Select(it => (Action)(() => it.Invoke(Pip())))])));

    /// <summary>Where a button finds whom it is about.</summary>
    private static GameObject Pip()
    {
        // Character, skill and talent are bound to one object, so any action on the way finds what
        // it needs there, whichever of them it looks for.
        CharacterInstance pip = DataHub.Characters.Get(Cast.Pip);
        return new(new Bound<CharacterInstance>(pip), new Bound<SkillInstance>(pip.ActiveSkill),
            new Bound<TalentInstance>(pip.ActiveSkill!.Talents.First()));
    }

    /// <summary>There is none in the game yet.</summary>
    private static void OpenSeason()
    {
        // Twelve steps, with better chests at intervals. Of the first kind, steps 4, 8 and 12 give
        // a suitcase and the others a lunch box; of the second, 6 and 12 give a coffin and the
        // others a suitcase.
        var spring = new BattlePassItemData
        {
            Name = "Spring",
            rewards = [.. Enumerable.Range(1, 12).Select(step => new BattlePassRewardData(
                step % 4 == 0 ? Chests.Suitcase : Chests.LunchBox, step % 6 == 0 ? Chests.Coffin : Chests.Suitcase))],
            unlockPriceCurrency = Money.Coins, unlockPriceAmount = 200,
            purchasePriceCurrency = Money.Diamonds, purchasePriceAmount = 300,
        };
        // Made active before the window opens, so that the window can find a season on the
        // account.
        DataHub.Account.ActiveBattlePassItem = new(spring);
        UIBattlePassWindow.Open(new(null, BattlePassSettings.I.battlePassWindowPrefab));
    }

    private static void TellOfGoal()
    {
        // Play consumes the first two milestones, so index 2 is the next one. The hub needs at
        // least three.
        MilestoneItemData goal = DataHub.Milestones[2].Data;
        GameEvent.Broadcast(new NotificationData(
            goal.PreviewItemIconSprite, Localization.Get(goal.NameKey), Localization.Get(MilestoneSettings.I.messageKey_Achieved, goal.conditionValue), null));
        GameEvent.Broadcast(new OneshotMessageData(MilestoneItemData.OneshotScopeName, DataHub.Milestones[0].Data.OneshotTooltipKey));
    }

    private static void Play()
    {
        // Somebody else may have initialised the hub already; then the account stays as it is. The
        // same goes for an account that comes with experience, so gifts are not piled on progress.
        if (DataHub.IsInitialized) return;
        DataHub.Initialize();
        if (DataHub.Account.Exp > 0) return;

        DataHub.Account.UpdateNickname("nightowl");
        GameEvent.Broadcast(new RequestAccountPointAdd(DataHub.Account, 2340));
        // Amounts are assigned, not added, so the wallet shows these figures whatever it held
        // before.
        foreach ((CurrencyData money, int amount) in ((CurrencyData, int)[])
            [(Money.Coins, 12480), (Money.Brains, 86), (Money.Diamonds, 340)])
            DataHub.Currencies.Get(money).Amount = amount;
        foreach ((CharacterData who, int level, int score) in ((CharacterData, int, int)[])
            [(Cast.Pip, 7, 640), (Cast.Medic, 3, 210), (Cast.Slugger, 0, 90), (Cast.Brute, 5, 480), (Cast.Biter, 2, 130)])
        {
            CharacterInstance it = DataHub.Characters.Get(who);
            // Unlocking comes before level, score and points, which are then given to a character
            // the account owns.
            if (!it.IsUnlocked) GameEvent.Broadcast(new RequestCharacterUnlock(it, verbose: false));
            GameEvent.Broadcast(new CharacterLevelInjectionData(it, level));
            GameEvent.Broadcast(new RequestCharacterScoreUpdate(it, score));
            GameEvent.Broadcast(new CharacterPointInjectionData(it, 9, verbose: false));
        }
        foreach (MilestoneItemInstance goal in DataHub.Milestones.Take(2)) goal.RequestConsume();
        // Closes any chest window that is open after the milestones were consumed; it would lie
        // over the window the template is about.
        foreach (UIChestUnpackWindow it in Scenes.FindAll<UIChestUnpackWindow>()) it.gameObject.Destroy();
        // Needs at least two talents on this skill, since the next lines take the first and the
        // second by index.
        TalentInstance[] dash = [.. DataHub.Characters.Get(Cast.Pip).ActiveSkill!.Talents];
        GameEvent.Broadcast(new TalentLevelInjectionData(dash[0], 2));
        GameEvent.Broadcast(new TalentLevelInjectionData(dash[1], 4));
        // Comes after the talent levels, so the balance is 2 whatever they did to it.
        DataHub.Currencies.Get(Money.Vials).Amount = 2;
    }

    private sealed class Visit(params Action[] steps) : Component
    {
        protected override void OnStart()
        {
            Play();
            StartRoutine(Walk());
        }

        /// <summary>Each window may look at what the one before it shows.</summary>
        private IEnumerator Walk()
        {
            // Two frames pass after each step, so a window has time to start and show its content
            // before the next action looks for it. Without them, "talent" would open before the
            // tree it belongs to had settled.
            foreach (Action step in steps)
            {
                step();
                yield return null;
                yield return null;
            }
        }
    }
}
