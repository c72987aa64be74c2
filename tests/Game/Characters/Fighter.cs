using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Game;

/// <summary>One of several players of a match, each with a whole game to themselves.</summary>
public sealed class Fighter : IClientScript
{
    private readonly TestScene scene;
    private readonly List<string> heard = [], business = [];

    public Fighter(string folder, Func<Link> connect, Action<double> advance, string name, string character)
    {
        Profile.Use(folder);
        TestContent.Load();
        TestScene.Join(connect, advance, name);
        scene = new(Assets.Load<CharacterData>(character));
        TestScene.DrivesServer = false;

        Note<IngameCharacterDamageRequest>();
        Note<IngameCharacterDamageRequestUpdate>();
        Note<IngameCharacterDamageRequestSend>();
        Note<IngameCharacterDamageReceive>();
        Note<IngameCharacterDamageReceiveUpdate>();
        Note<IngameCharacterDamageReceiveComplete>();
        Note<IngameCharacterDieRequest>();
        Note<IngameCharacterKillReceive>();
        Note<IngameCharacterLevelUp>();
        Note<IngameCharacterKillReceiveComplete>();
        Note<IngameCharacterDieReceive>();
        Note<IngameCharacterDieReceiveComplete>();
        Note<IngameCharacterExit>();
        Note<IngameCharacterDeinitializationComplete>();
        scene.Listen<IngameKioskOpen>(_ => business.Add("opening"));
        scene.Listen<IngameKioskClose>(_ => business.Add("closing"));
        scene.Spawn(DataHub.Account.ActiveCharacter.Data);
    }

    private static CharacterControl Me => Manager_Game.I.Characters.MyCharacter!;
    private static CharacterControl? Other => Manager_Game.I.Characters.All.FirstOrDefault(it => it != Me);

    public void Step(float seconds) => scene.Step(seconds);

    public object? Ask(string what) => what switch
    {
        "is ready" => Manager_Game.I.Characters.All is [{ Health: > 0 }, { Health: > 0 }],
        "scale" => Do(Scale),
        "learn" => Do(() => Me.Experience = Other!.Experience = 50),
        "strike" => Do(() => Strike(50)),
        "kill" => Do(() => Strike(1000)),
        "arm" => Do(() => { Me.Arm(); Other!.Arm(); }),
        "learn to charge" => Do(() =>
        {
            foreach (CharacterControl it in (CharacterControl[])[Me, Other!])
                it.Give(new ActiveChargeSkillData
                {
                    Name = "Charge", type = Damage.Charge, duration = 0.8f, cooltimeRequired = 5, cooltimeDefault = 5,
                });
        }),
        "learn to hurry" => Do(() =>
        {
            InvincibleCharmData charm = TestAbilities.Known(new InvincibleCharmData { duration = 1 });
            foreach (CharacterControl it in (CharacterControl[])[Me, Other!])
                it.Give(new ActiveHasteSkillData { Name = "Haste", charm = charm, cooltimeRequired = 5, cooltimeDefault = 5 });
        }),
        "use it" => Do(() => scene.Tap(TestAbilities.Skill)),
        "horns" => Manager_Game.I.Characters.All.Count(it => it.gameObject.GetBelow<ProjectileControl>() is not null),
        "who has to rest" => Manager_Game.I.Characters.All.Count(it => it.Behaviours[TestAbilities.Own]!.Property.Cooltime.IsCoolingDown),
        "hold attack" => Do(() => scene.Hold(TestAbilities.Attack)),
        "release attack" => Do(() => scene.Release(TestAbilities.Attack)),
        "silence" => Do(() => Me.Charm(Other!, Silence)),
        "know silence" => Do(() => TestAbilities.Known(Silence)),
        "know strength" => Do(() => TestAbilities.Known(Strength)),
        "embolden yourself" => Do(() => Me.Charm(Me, Strength)),
        "count charmed" => Manager_Game.I.Characters.All.Count(it => it.Charms.All.Count > 0),
        "cleanse" => Do(() => Me.Charms.RequestCleanse(it => it.IsCurable)),
        "silence whoever comes" =>
            Do(() => scene.Listen<IngameCharacterInitializationComplete>(it => it.control.Charm(it.control, Silence))),
        "come again" => Do(() => scene.Spawn(DataHub.Account.ActiveCharacter.Data)),
        "count silent" => Manager_Game.I.Characters.All.Count(it => it.Property.State.IsSilent),
        "step aside" => Do(() => Me.Components.NavMesh.Warp(new(5, 0, 5))),
        "drop a purse on the other" => Do(() => scene.Create(TestItems.PurseModel, at: Other!.transform.Position)),
        "coins" => Me.Inventory.GetItemAmount("Coin"),
        "bring a bot and a purse" => Do(() =>
        {
            scene.SpawnBot(TestCast.Pedestrian, at: new(9, 0, 9));
            scene.Create(TestItems.PurseModel, at: new(-9, 0, 9));
        }),
        "kill a bot" => Do(() => CharacterInteract.SendDamage(Me, Bot!.ViewID, Damage.Editor, 1000)),
        "leave" => Do(OnlineService.Realtime.LeaveRoom),
        "hand over" => OnlineService.Realtime.SetMaster(OnlineService.Realtime.CurrentRoom!.Players.Values.First(it => !it.IsLocal)),
        "pass the room on" => Do(() => new GameObject(new AutoEndCurrentGameMode()).Enter()),
        "is master" => OnlineService.Realtime.LocalPlayer.IsMaster,
        "bot" => Describe(Bot),
        "purse" => Manager_Game.I.Bundles.All.Any(it => it.IsActive),
        "take it back" => Do(() => CharacterInteract.DeinitializeCharm(Me, Other!.ViewID, Other.Charms.All[0].Data.ID)),
        "open a kiosk" => Do(() => scene.Create(TestKiosks.CounterModel, at: new(9, 0, 0))),
        "close the kiosk" => Do(() => GameEvent.Broadcast(new IngameKioskDeactivationRequest(Kiosk!.ViewID))),
        "open it again" => GameEvent.Broadcast(new IngameKioskActivationRequest(Kiosk!.ViewID)),
        "ask for a purse" => GameEvent.Broadcast(new IngameItemCreateRequest(TestItems.Purse.ID, new(-9, 0, 9))),
        "is in the room" => OnlineService.Realtime.IsInRoom,
        "buy" => Do(() =>
        {
            Me.Inventory.SetItemAmount("Coin", 5);
            GameEvent.Broadcast(new IngameKioskItemSelectionRequest(Me, Kiosk!, TestItems.Strength));
        }),
        "trade" => $"{Me.Inventory.GetItemAmount("Coin")} coins, power {Me.Stats.POW}",
        "kiosk" => $"{(Kiosk?.IsOpen == true ? "open" : "closed")} after {string.Join(' ', business)}",
        "silenced" => $"{Me.Property.State.IsSilent} {Other!.Property.State.IsSilent}",
        "heard" => string.Join(' ', heard),
        "me" => Describe(Me),
        "other" => Describe(Other),
        _ => throw new ArgumentException(what),
    };

    private static KioskControl? Kiosk => Scenes.Find<KioskControl>();

    private static CharacterControl? Bot => Manager_Game.I.Characters.All.FirstOrDefault(it => it.Property.Identity.IsBot);

    private static SilenceCharmData Silence => new() { duration = 9, category = CharmSettings.I.categoryForNegativeCharm };

    private static ExtraDamageCharmData Strength => new() { duration = 9, factor = .5f };

    private static object? Do(Action act)
    {
        act();
        return null;
    }

    private static void Strike(int amount) => CharacterInteract.SendDamage(Me, Other!.ViewID, Damage.Editor, amount);

    private static string Describe(CharacterControl? it) =>
        it is null ? "gone" : $"{it.State} {it.Health}/{it.MaxHealth}, {it.KillCount} kills, level {it.Level}";

    /// <summary>Whoever strikes does so with twice his strength, and everybody wears something thick.</summary>
    private void Scale()
    {
        scene.Listen<IngameCharacterDamageRequestUpdate>(_ => Me.requestedDamageAmount *= 2);
        scene.Listen<IngameCharacterDamageReceiveUpdate>(
            it => Manager_Game.I.Characters[it.targetViewID]!.receivedDamageAmount -= 10);
    }

    private void Note<TEvent>() =>
        scene.Listen<TEvent>(_ => heard.Add(typeof(TEvent).Name["IngameCharacter".Length..]), order: int.MinValue);
}
