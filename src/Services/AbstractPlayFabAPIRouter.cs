using System.Text.Json;
using Skirmora.Services;

namespace Quillmark.SimplePlayFab;

/// <summary>
/// Turns backend requests on the bus into calls, and the answers into events: first as the client has them, for those who
/// care about any login or any data, then as the operation's own. Operations.targets lists who routes what.
/// </summary>
public abstract class AbstractPlayFabAPIRouter : AbstractGameEventSequencer<AbstractPlayFabAPIRouter>
{
    protected AbstractPlayFabAPIRouter() => Initialize();

    /// <summary>Who logged in last, and with what. It stays when the credentials are forgotten.</summary>
    public static string PlayFabID { get; protected set; } = "";
    public static string SessionTicket { get; protected set; } = "";

    /// <summary>What opened the rooms last.</summary>
    public static string PhotonAuthenticationToken { get; protected set; } = "";

    public static string CatalogVersion => PlayFabSession.Settings.CatalogVersion;

    public static void SetTitleID(string titleID) => OnlineService.Backend.TitleID = titleID;

    /// <summary>Requests travel packed. By default everywhere but on Apple's machines.</summary>
    public static void SetApiCompression(bool? flag = null) => OnlineService.Backend.CompressApiData =
        flag ?? Application.Platform is not (Platform.MacOS or Platform.IPhone);

    /// <summary>Fills in what is missing to be whoever logged in last.</summary>
    public static AuthenticationContext GetAuthenticationContext(AuthenticationContext? context = null)
    {
        context ??= new();
        if (string.IsNullOrEmpty(context.PlayFabId)) context.PlayFabId = PlayFabID;
        if (string.IsNullOrEmpty(context.SessionTicket)) context.SessionTicket = SessionTicket;
        return context;
    }

    protected override void SubscribeGameEvents() => OfferAll();

    /// <summary>The place for all calls of <c>Offer</c>. The build writes it.</summary>
    protected virtual void OfferAll() { }

    protected void Offer<TRequest, TPlayFabResult, TResult, TError>(string call)
        where TRequest : BackendRequest
        where TPlayFabResult : BackendResult
        where TResult : TPlayFabResult
        where TError : IPlayFabErrorWrapper, new() =>
        SubscribeGameEvent<TRequest>(request => request is LoginRequest
            ? SendLoginRequest<TPlayFabResult, TResult, TError>(request, call)
            : SendGenericRequest<TPlayFabResult, TResult, TError>(request, call));

    protected bool SendGenericRequest<TPlayFabResult, TResult, TError>(BackendRequest request, string call)
        where TPlayFabResult : BackendResult
        where TResult : TPlayFabResult
        where TError : IPlayFabErrorWrapper, new()
    {
        request.AuthenticationContext = GetAuthenticationContext(request.AuthenticationContext);
        return Send<TPlayFabResult, TError>("Generic", request, call, AnnounceAs<TResult>, it =>
            $"RequestType: {request.GetType().Name}, EntityType: {it.Request?.AuthenticationContext?.EntityType}, ID: {IdOf(it)}");
    }

    protected bool SendLoginRequest<TPlayFabResult, TResult, TError>(BackendRequest request, string call)
        where TPlayFabResult : BackendResult
        where TResult : TPlayFabResult
        where TError : IPlayFabErrorWrapper, new() =>
        Send<TPlayFabResult, TError>("Login", request, call, AnnounceAs<TResult>, it =>
            it is LoginResult login ? $"NewlyCreated: {login.NewlyCreated}, ID: {login.PlayFabId}" : "");

    /// <summary>Calls the function of the server that is named after the request.</summary>
    protected bool SendCloudScriptRequest<TRequest, TResult, TError>(TRequest request)
        where TRequest : IPlayFabRequestWrapper
        where TError : IPlayFabErrorWrapper, new()
    {
        var script = new ExecuteRemoteScriptRequest
        {
            AuthenticationContext = GetAuthenticationContext(),
            FunctionName = typeof(TRequest).Name,
            FunctionParameter = PlayFabJsonUtility.SerializeObject(request),
            CustomData = request.CustomData,
            ExtraHeaders = request.ExtraHeaders,
        };
        Send<RemoteScriptResult, TError>("CloudScript", script, "ExecuteRemoteScript", Announce, Describe);
        Log.Info($"CloudScript request sent => App: {script.FunctionName}, ID: {script.AuthenticationContext.PlayFabId}");
        return true;

        static string Describe(RemoteScriptResult it) => $"App: {it.FunctionName}, ID: {IdOf(it)}";

        void Announce(RemoteScriptResult it)
        {
            if (IsReadable(it.FunctionResult, out TResult? result)) BroadcastGameEvent(result);
            else Log.Error($"CloudScript result deserialization failed => {Describe(it)}");
        }
    }

    /// <summary>A script may return anything.</summary>
    private static bool IsReadable<TResult>(object? returned, [NotNullWhen(true)] out TResult? result)
    {
        try { result = PlayFabJsonUtility.DeserializeObject<TResult>(PlayFabJsonUtility.SerializeObject(returned)); }
        catch (JsonException)
        {
            result = default;
            return false;
        }
        return result is not null;
    }

    private static string? IdOf(BackendResult result) => result.Request?.AuthenticationContext?.PlayFabId;

    private bool Send<TPlayFabResult, TError>(
        string kind, BackendRequest request, string call, Action<TPlayFabResult> announce, Func<TPlayFabResult, string> describe)
        where TPlayFabResult : BackendResult
        where TError : IPlayFabErrorWrapper, new()
    {
        OnlineService.Backend.Call<TPlayFabResult>(call, request, OnResult, OnError);
        return true;

        void OnResult(TPlayFabResult result)
        {
            Log.Info($"{kind} result arrived => {describe(result)}");
            BroadcastGameEvent(result);
            announce(result);
        }

        void OnError(BackendError error)
        {
            Log.Error($"{kind} error => App: {error.ApiEndpoint}, {error.Report}");
            BroadcastGameEvent(error);

            var own = new TError();
            own.Import(error);
            BroadcastGameEvent(own);
        }
    }

    private void AnnounceAs<TResult>(BackendResult result) where TResult : BackendResult =>
        BroadcastGameEvent(result.As<TResult>());
}

/// <summary>
/// Whoever asks, the last login and the last token are kept here, before anybody else hears of them as an event of their
/// own.
/// </summary>
public sealed partial class PlayFabClient_CredentialAPI
{
    public bool PhotonAuthenticationTokenExists() => PhotonAuthenticationToken != "";

    /// <summary>Also when the client had to log in again by itself, because a ticket ends after a day.</summary>
    internal static void Keep(LoginResult login) => (PlayFabID, SessionTicket) = (login.PlayFabId, login.SessionTicket);

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<LoginResult>(Keep);
        SubscribeGameEvent<RealtimeTokenResult>(it => PhotonAuthenticationToken = it.PhotonCustomAuthenticationToken);
        SubscribeGameEvent<ForgetAllClientCredentialsRequest>(ForgetAllCredentials);
        OfferAll();
    }

    private void ForgetAllCredentials(ForgetAllClientCredentialsRequest request)
    {
        OnlineService.Backend.ForgetAllCredentials();
        BroadcastGameEvent(new ForgetAllClientCredentialsResult());
    }
}

/// <summary>Forgets how the player may use stored objects and files, and leaves him logged in.</summary>
public sealed class PlayFabData_CredentialAPI : AbstractPlayFabAPIRouter
{
    protected override void SubscribeGameEvents() => SubscribeGameEvent<ForgetAllDataCredentialsRequest>(ForgetAllCredentials);

    private void ForgetAllCredentials(ForgetAllDataCredentialsRequest request)
    {
        OnlineService.Backend.ForgetEntityCredentials();
        BroadcastGameEvent(new ForgetAllDataCredentialsResult());
    }
}

/// <summary>For scripts on the server.</summary>
public sealed class PlayFabCloudScriptUtility : AbstractPlayFabAPIRouter
{
    public static PlayFabCloudScriptUtility Instance => field ??= new();

    /// <summary>Ends in a TResult or a TError on the bus.</summary>
    public static bool ExecuteRemoteScript<TRequest, TResult, TError>(TRequest request)
        where TRequest : IPlayFabRequestWrapper
        where TError : IPlayFabErrorWrapper, new() =>
        Instance.SendCloudScriptRequest<TRequest, TResult, TError>(request);
}
