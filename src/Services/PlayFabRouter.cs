namespace Quillmark.SimplePlayFab;

/// <summary>What went wrong with an operation. Each has an event of its own, filled from the client's error.</summary>
public abstract class AbstractPlayFabGenericError : BackendError
{
    public void Import(BackendError error)
    {
        ApiEndpoint = error.ApiEndpoint;
        HttpCode = error.HttpCode;
        HttpStatus = error.HttpStatus;
        Error = error.Error;
        ErrorMessage = error.ErrorMessage;
        ErrorDetails = error.ErrorDetails;
        CustomData = error.CustomData;
    }
}

// These are done within the broadcast, and can't fail.
public sealed class ForgetAllClientCredentialsRequest;
public sealed class ForgetAllClientCredentialsResult;
public sealed class ForgetAllDataCredentialsRequest;
public sealed class ForgetAllDataCredentialsResult;

// The one operation whose result has always been spelled like this.
public sealed class ReportDeviceInfoRequest : BackendRequest;
public sealed class ReprtDeviceInfoResult : BackendResult;
public sealed class ReportDeviceInfoError : AbstractPlayFabGenericError;

/// <summary>
/// Turns every backend request on the bus into one call, and the answer into events: first as the client has it, for
/// those who care about any login or any data, then as the operation's own. Operations.targets lists them all.
/// </summary>
public sealed partial class PlayFabRouter(BackendClient backend) : AbstractGameEventSequencer<PlayFabRouter>
{
    protected override void SubscribeGameEvents()
    {
        OfferAll();
        Offer<ReportDeviceInfoRequest, BackendResult, ReprtDeviceInfoResult, ReportDeviceInfoError>("ReportDeviceInfo");
        SubscribeGameEvent<ForgetAllClientCredentialsRequest>(_ => Forget(new ForgetAllClientCredentialsResult()));
        SubscribeGameEvent<ForgetAllDataCredentialsRequest>(_ => Forget(new ForgetAllDataCredentialsResult()));
    }

    private void Offer<TRequest, TClientResult, TResult, TError>(string operation)
        where TRequest : BackendRequest
        where TClientResult : BackendResult
        where TResult : TClientResult
        where TError : AbstractPlayFabGenericError, new()
    {
        SubscribeGameEvent<TRequest>(request =>
        {
            backend.Call<TClientResult>(operation, request, OnResult, OnError);
            return true;
        });

        void OnResult(TClientResult result)
        {
            Log.Info(result is LoginResult login
                ? $"Login result arrived => NewlyCreated: {login.NewlyCreated}"
                : $"Generic result arrived => RequestType: {typeof(TRequest).Name}, "
                    + $"EntityType: {result.Request?.AuthenticationContext?.EntityType}");
            BroadcastGameEvent(result);

            TResult own = BackendJson.Read<TResult>(BackendJson.Write(result))!;
            (own.Request, own.CustomData) = (result.Request, result.CustomData);
            BroadcastGameEvent(own);
        }

        void OnError(BackendError error)
        {
            string kind = typeof(TRequest).IsSubclassOf(typeof(LoginRequest)) ? "Login" : "Generic";
            Log.Error($"{kind} error => App: {error.ApiEndpoint}, {error.Report}");
            BroadcastGameEvent(error);

            var own = new TError();
            own.Import(error);
            BroadcastGameEvent(own);
        }
    }

    private bool Forget<TResult>(TResult result)
    {
        backend.ForgetAllCredentials();
        BroadcastGameEvent(result);
        return true;
    }
}
