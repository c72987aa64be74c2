using System.Text.Json;

namespace Skirmora.Online;

/// <summary>A call on its way to the backend.</summary>
/// <param name="Origin">The network that it comes from; empty for this program.</param>
public sealed record BackendCall(
    string Operation, string Ticket, string Body, IReadOnlyDictionary<string, string>? Headers = null,
    bool IsPacked = false, string Origin = "")
{
    /// <summary>Keeps ticket and body out of every log.</summary>
    public override string ToString() => Operation;
}

/// <summary>The answer: a result, or with another status than 200 an error.</summary>
public sealed record BackendReply(int Status, string Body);

/// <summary>
/// A player's line to the backend. Any number of calls may be open; their answers come out of <see cref="Receive"/>, so
/// never inside the call.
/// </summary>
/// <param name="send">Carries a call to the backend, in this process or over the network.</param>
public sealed class BackendClient(Func<BackendCall, Task<BackendReply>> send)
{
    private readonly List<(Task<BackendReply> reply, Action<BackendReply> hear)> open = [];

    /// <summary>Calls whose ticket had come to its end. They wait for one new login together.</summary>
    private readonly List<(BackendCall call, Action<BackendReply> hear)> expired = [];

    /// <summary>How the player has logged in.</summary>
    private BackendCall? entrance;

    /// <summary>A ticket ends after a day, and a game that is left open doesn't: then the client logs in again by itself.</summary>
    public event Action<LoginResult>? Renewed;

    /// <summary>Which game this is. Logins say so.</summary>
    public string TitleID { get; set; } = "";

    /// <summary>Bodies of requests travel packed.</summary>
    public bool CompressApiData { get; set; }

    /// <summary>Who is logged in.</summary>
    public AuthenticationContext? Login { get; private set; }

    public bool IsClientLoggedIn => Login?.SessionTicket is { Length: > 0 };

    public bool IsEntityLoggedIn => Login?.EntityToken is { Length: > 0 };

    public void ForgetAllCredentials() => (Login, entrance) = (null, null);

    /// <summary>The player stays logged in, but may not use stored objects and files any more.</summary>
    public void ForgetEntityCredentials()
    {
        if (Login is { } it) Login = new() { PlayFabId = it.PlayFabId, SessionTicket = it.SessionTicket };
    }

    public void Call<TResult>(
        string operation, BackendRequest request, Action<TResult> onResult, Action<BackendError> onError)
        where TResult : BackendResult
    {
        AuthenticationContext who = request.AuthenticationContext ??= new();
        if (request is not LoginRequest login) who.FillIn(Login);
        else if (string.IsNullOrEmpty(login.TitleId)) login.TitleId = TitleID;

        var call = new BackendCall(operation, who.SessionTicket ?? "", BackendJson.Write(request), request.ExtraHeaders, CompressApiData);
        bool isOurs = IsClientLoggedIn && call.Ticket == Login!.SessionTicket;
        Open(call, reply =>
        {
            if (reply.Status == 401 && isOurs && entrance is not null) Renew(call, HearAgain);
            else Hear(reply);
        });

        void HearAgain(BackendReply reply)
        {
            request.AuthenticationContext = Login;
            Hear(reply);
        }

        void Hear(BackendReply reply)
        {
            if (reply.Status != 200 || Read<TResult>(reply) is not { } result)
            {
                BackendError? said = reply.Status == 200 ? null : Read<BackendError>(reply);
                BackendError error = said ?? Read<BackendError>(Unreachable(operation))!;
                error.CustomData = request.CustomData;
                onError(error);
                return;
            }
            (result.Request, result.CustomData) = (request, request.CustomData);
            if (result is LoginResult { AuthenticationContext: { } context }) (Login, entrance) = (context, call);
            onResult(result);
        }
    }

    /// <summary>Delivers the answers that have come in.</summary>
    public void Receive()
    {
        for (int i = 0; i < open.Count; i++)
            if (open[i] is { reply.IsCompleted: true } call)
            {
                open.RemoveAt(i--);
                call.hear(call.reply.Result);
            }
    }

    private void Renew(BackendCall call, Action<BackendReply> hear)
    {
        if (call.Ticket != Login?.SessionTicket) // another call was here first
        {
            Open(call with { Ticket = Login?.SessionTicket ?? "" }, hear);
            return;
        }
        expired.Add((call, hear));
        if (expired.Count == 1) Open(entrance!, OnRenewed);
    }

    private void OnRenewed(BackendReply reply)
    {
        (BackendCall call, Action<BackendReply> hear)[] waiting = [.. expired];
        expired.Clear();
        if (reply.Status == 200)
        {
            var login = BackendJson.Read<LoginResult>(reply.Body)!;
            Login = login.AuthenticationContext!;
            Renewed?.Invoke(login);
        }
        foreach ((BackendCall call, Action<BackendReply> hear) in waiting)
            if (reply.Status == 200) Open(call with { Ticket = Login!.SessionTicket! }, hear);
            else hear(reply);
    }

    private void Open(BackendCall call, Action<BackendReply> hear) => open.Add((Send(call), hear));

    private async Task<BackendReply> Send(BackendCall call)
    {
        try { return await send(call); }
        catch (Exception) { return Unreachable(call.Operation); } // whatever it is, the player waits for an answer
    }

    private static BackendReply Unreachable(string operation) =>
        Backend.Refuse(operation, 503, BackendErrorCode.ConnectionError, "The server can't be reached.");

    private static T? Read<T>(BackendReply reply) where T : class
    {
        try { return BackendJson.Read<T>(reply.Body); }
        catch (JsonException) { return null; }
    }
}
