namespace Quillmark.SimplePlayFab;

/// <summary>What every request carries besides its data: something of the caller's own, and headers for the way.</summary>
public interface IPlayFabRequestWrapper
{
    object? CustomData { get; set; }
    Dictionary<string, string>? ExtraHeaders { get; set; }
}

public interface IPlayFabErrorWrapper
{
    void Import(BackendError error);
}

/// <summary>What went wrong with an operation. Each has an event of its own, filled from the client's error.</summary>
public abstract class AbstractPlayFabGenericError : BackendError, IPlayFabErrorWrapper
{
    public virtual void Import(BackendError error)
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
public sealed class ForgetAllClientCredentialsRequest : BackendRequest;
public sealed class ForgetAllClientCredentialsResult : BackendResult;
public sealed class ForgetAllDataCredentialsRequest : BackendRequest;
public sealed class ForgetAllDataCredentialsResult : BackendResult;

// Several operations answer alike. Our own backend offers none of these.
public class EmptyResult : BackendResult;
public class EmptyLinkResult : BackendResult;
public class ContainerResult : BackendResult;
public class LeaderboardResult : BackendResult;

public class WrittenEventResult : BackendResult
{
    public string EventId { get; set; } = "";
}

public class CharacterDataRequest : UserDataRequest
{
    public string CharacterId { get; set; } = "";
}

public class CharacterDataResult : UserDataResult
{
    public string CharacterId { get; set; } = "";
}

public class CurrencyChange : BackendRequest
{
    public string VirtualCurrency { get; set; } = "";
    public int Amount { get; set; }
}

public class CurrencyChangeResult : BackendResult
{
    public string PlayFabId { get; set; } = "";
    public string VirtualCurrency { get; set; } = "";
    public int Balance { get; set; }
    public int BalanceChange { get; set; }
}

/// <summary>A function of the server, and its argument as JSON.</summary>
public class RemoteScriptRequest : BackendRequest
{
    public string FunctionName { get; set; } = "";
    public string FunctionParameter { get; set; } = "";
}

public class RemoteScriptResult : BackendResult
{
    public string FunctionName { get; set; } = "";
    public object? FunctionResult { get; set; }
}
