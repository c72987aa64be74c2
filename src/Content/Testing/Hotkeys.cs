using static Skirmora.Engine.Control;

namespace Skirmora.Content;

/// <summary>Keys that every mode knows. Those of testers are letters, while ` is held.</summary>
public static class Hotkeys
{
    public static readonly GameModeHotkeyData All = Define<GameModeHotkeyData>("Hotkeys", it => it.Database =
    [
        Define<Input_BackToLobby>(key => (key.inputName, key.combinationInputNames) = (Controls.Leave, [Controls.Sure])),
        .. Controls.KioskItems.Select((action, index) =>
            Define<Input_PurchaseKioskItemByIndex>(action, key => (key.inputName, key.index) = (action, index))),

        Test<Test_DamageRandomPseudoPlayer>("HurtOther", H),
        Test<Test_DamageRandomPseudoPlayer>("HealOther", J, key => key.isHeal = true),
        Test<Test_KillRandomPseudoPlayer>("KillPlayer", K),
        Test<Test_KillRandomCreep>("KillCreep", L),
        Test<Test_ModifyHealth>("HurtMe", Y),
        Test<Test_ModifyHealth>("HealMe", U, key => key.isHeal = true),
        Test<Test_ModifyCoin>("Penny", C),
        Test<Test_ModifyScore>("Score", P),
        Test<Test_PurchaseKioskItemByDefinition>("BuyMap", M, key => key.item = Kiosks.StreetMap),
        Test<Test_Warp>("Warp", T),
    ]);

    private static THotkey Test<THotkey>(string name, Control letter, Action<THotkey>? fill = null)
        where THotkey : AbstractGameModeHotkeyHandler_TESTER, new() => Define<THotkey>($"Test.{name}", it =>
        {
            (it.inputName, it.combinationInputNames) = (Controls.ForTesters(letter), [Controls.Wonder]);
            fill?.Invoke(it);
        });
}
