using Skirmora.Content;
using Skirmora.Content.Interface;

namespace Skirmora.Tests.Content;

/// <summary>The records of somebody who has never played, on the real content.</summary>
public class NewPlayerTests
{
    private readonly string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
    private readonly List<string> errors = [];

    [OneTimeSetUp]
    public void Begin()
    {
        Profile.Use(folder);
        Log.Written += Keep;
        DataHub.Initialize();
    }

    [OneTimeTearDown]
    public void End()
    {
        DataHub.Dispose();
        Log.Written -= Keep;
        Profile.Release();
        Directory.Delete(folder, recursive: true);
    }

    [Test]
    public void Begins_as_pip_at_dusk_with_something_to_spend()
    {
        Assert.That(DataHub.Account.ActiveCharacter.Data, Is.EqualTo(Cast.Pip));
        Assert.That(DataHub.Account.ActiveCharacter.Tier?.Name, Is.EqualTo("Tier.1"));
        Assert.That(DataHub.Account.ActiveGameMode.Data, Is.EqualTo(Modes.LastTrain));
        Assert.That(DataHub.Talents.Any(it => it.IsUnlockPurchasable));
        Assert.That(errors, Is.Empty);
    }

    [Test]
    public void Can_buy_everybody_once()
    {
        DataHub.Currencies.Get(Money.Coins).Amount = 100_000;
        using var screen = new TestScreen();
        Canvas shop = screen.Open(ShopWindow.Window.Instantiate());
        Assert.That(Sells(Chests.Coffin));
        foreach (ShopItemData offer in Shop.Invitations.Values)
        {
            DataHub.ShopItems.Get(offer).RequestPurchase();
            int left = DataHub.Currencies.Get(Money.Coins).Amount;
            DataHub.ShopItems.Get(offer).RequestPurchase();
            Assert.That(DataHub.Currencies.Get(Money.Coins).Amount, Is.EqualTo(left), "The second time it costs nothing.");
        }
        Assert.That(Cast.Playable.All(who => DataHub.Characters.Get(who).IsUnlocked));
        Assert.That(Chests.Coffin.CreateUnpackContents(), Is.Not.Null, "Nobody new is left, but there is always money.");
        TestScreen.Frame();
        Assert.That((Sells(Chests.LunchBox), Sells(Chests.Coffin)), Is.EqualTo((true, false)));
        Assert.That(errors, Is.Empty);

        bool Sells(ChestData chest) => shop.gameObject.AllBelow<Button>()
            .Exists(it => it.gameObject.GetAbove<Bound<ShopItemInstance>>()?.Record!.Data.chest == chest);
    }

    [Test]
    public void Reads_a_wallet_that_comes_after_its_counter()
    {
        var wallet = new Bound<CurrencyInstance>();
        GameObject counter = Counters.CurrencyCounter(wallet);
        using var screen = new TestScreen();
        screen.Open(counter);
        foreach (CurrencyData money in (CurrencyData[])[Money.Coins, Money.Diamonds])
        {
            wallet.Record = DataHub.Currencies.Get(money);
            Assert.That(counter.Need<Label>().Text,
                Is.EqualTo($"<color=#{money.decoration.ColorContext.normal.face.html}>{wallet.Record.Amount:N0}</color>"));
        }
        Assert.That(errors, Is.Empty);
    }

    [Test]
    public void Reads_prices_in_red_until_there_is_enough()
    {
        CharacterInstance pip = DataHub.Characters.Get(Cast.Pip);
        GameObject price = Counters.CharacterPromotionPriceCounter(new(pip), inPoints: true);
        using var screen = new TestScreen();
        screen.Open(price);
        TextColorContext colors = Numbers.Points.decoration.ColorContext;
        foreach ((int points, TextColorSet expected) in ((int, TextColorSet)[])[(pip.PointRequiredMax - 1, colors.disabled),
            (1, colors.enabled)])
        {
            GameEvent.Broadcast(new CharacterPointInjectionData(pip, points, verbose: false));
            Assert.That(price.Need<Label>().Text, Is.EqualTo($"<color=#{expected.face.html}>{pip.PointRequiredMax}</color>"));
        }
    }

    [Test]
    public void Sees_strangers_in_grey()
    {
        GameObject picture = Kit.Image("Wailer.Bust").In(new Color(1, .5f, 0, .8f))
            .CharacterImageDesaturator(new(DataHub.Characters.First(it => it.Data.isCreep)));
        using var screen = new TestScreen();
        screen.Open(picture);
        Color grey = picture.Need<Image>().Color.Top;
        Assert.That((grey.R, grey.G, grey.B, grey.A), Is.EqualTo((.495f, .495f, .495f, .8f)));
    }

    [Test]
    public void Finds_every_talent_once_in_the_tree_of_its_character()
    {
        foreach (CharacterData who in Cast.Playable)
            Assert.That(
                who.decoration.techtreePrefab!.Sample.AllBelow<Bound<TalentInstance>>(includeInactive: true).Select(it => it.Record!.Data),
                Is.EquivalentTo(who.skills.SelectMany(it => it.talents)), who.Name);
    }

    private void Keep(string message, string trace, LogType type)
    {
        if (type is LogType.Error or LogType.Exception) errors.Add(message);
    }
}
