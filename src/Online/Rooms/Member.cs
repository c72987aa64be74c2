namespace Skirmora.Online;

/// <summary>One connection, as the server sees it.</summary>
internal sealed class Member(int number, Link link, double since)
{
    private volatile bool isReplaced;
    private Allowance messages = new(Limits.MessagesPerSecond, Limits.Burst * Limits.MessagesPerSecond);
    private Allowance bytes = new(Limits.BytesPerSecond, Limits.Burst * Limits.BytesPerSecond);

    public Link Link { get; } = link;

    public Outbox Outbox { get; } = new();

    /// <summary>Bytes that the server keeps because they can't be sent or understood yet.</summary>
    public int Held => Link.IsClosed ? 0 : Outbox.Length + Link.Held;

    public double Since { get; } = since;

    /// <summary>When it said something for the last time. A game that runs asks for the time twice a second.</summary>
    public double Heard { get; private set; } = since;

    public void Excuse(double seconds) => Heard += seconds;

    /// <summary>Null until the backend has vouched for this player.</summary>
    public Community? Community { get; set; }

    public string UserID { get; set; } = "";

    /// <summary>The same player has come again, maybe through another door, so his thread says it here.</summary>
    public bool IsReplaced { get => isReplaced; set => isReplaced = value; }

    public bool HasIntroduced { get; set; }

    /// <summary>It has been told that others play another version.</summary>
    public bool KnowsOfOthers { get; set; }

    public int Mistakes { get; set; }

    public HostedRoom? Room { get; set; }

    /// <summary>The rooms that it has looked for in vain since it was in one.</summary>
    public List<PropertyTable> Wishes { get; } = [];

    public int Actor { get; set; }

    public string Nickname { get; set; } = "";

    public PropertyTable Properties { get; set; } = [];

    public bool IsPaused => Properties.GetValueOrDefault(Player.Paused) is true;

    /// <summary>Seconds that the last answer took to reach it and come back. Nobody can name that time before he has heard it.</summary>
    public double RoundTrip { get; private set; } = 1;

    /// <summary>What the last answer said, until it comes back.</summary>
    public double Asked { get; set; }

    public void Hear(double echo, double now)
    {
        if (echo != Asked) return;
        RoundTrip = RoundTrip == 1 ? now - echo : RoundTrip + (now - echo - RoundTrip) * 0.2;
        Asked = 0;
    }

    /// <summary>Its scene stands, so it hears what happens to objects.</summary>
    public bool IsReady { get; set; }

    /// <summary>False when it sends more than any game does.</summary>
    public bool MaySend(double now, int size)
    {
        Heard = now;
        return messages.Take(now) && bytes.Take(now, size);
    }

    /// <summary>When it had to hand the room over. What it says as its master from then on is late, but no offence.</summary>
    public double? LedUntil { get; set; }

    public void Describe(WireWriter to)
    {
        to.Count(Actor);
        to.Text(UserID);
        to.Text(Nickname);
        PropertyTable.Write(to, Properties);
    }

    /// <summary>For the log, where nobody shall write lines of his own.</summary>
    public override string ToString()
    {
        string name = string.Concat(Nickname.Where(it => !char.IsControl(it)));
        return $"Connection {number} {Link.Origin} {name}".TrimEnd();
    }
}
