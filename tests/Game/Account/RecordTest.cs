namespace Skirmora.Tests.Game;

/// <summary>Each test begins as a new player, and hears what players are told.</summary>
public abstract class RecordTest
{
    private readonly GameEventSubscriptions listeners = new();

    /// <summary>The keys of all messages.</summary>
    protected List<string> Messages { get; } = [];

    protected static AccountInstance Account => DataHub.Account;
    protected static CurrencyInstance Gold => DataHub.Currencies.Get(TestMoney.Gold);
    protected static CurrencyInstance Brains => DataHub.Currencies.Get(TestMoney.Brains);
    protected static CharacterInstance Slugger => DataHub.Characters.Get(TestCast.Slugger);
    protected static CharacterInstance Biter => DataHub.Characters.Get(TestCast.Biter);

    [SetUp]
    public void BeginAsNewPlayer()
    {
        Preferences.DeleteAll();
        Restart();
        Messages.Clear();
        Listen<SystemMessageRequest>(message => Messages.Add(message.key));
    }

    [TearDown]
    public void Leave()
    {
        listeners.Drop();
        foreach (GameObject it in Scenes.Roots.ToArray())
            if (!it.IsPersistent) it.Destroy();
        Loop.Frame(.01f);
    }

    protected static void Restart()
    {
        DataHub.Dispose();
        Preferences.Reload();
        DataHub.Initialize();
    }

    protected void Listen<TEvent>(Action<TEvent> listener, long order = 0) => listeners.Add(listener, order: order);
}
