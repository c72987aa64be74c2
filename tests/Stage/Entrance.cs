using Skirmora.Online;

namespace Skirmora.Tests.Stage;

/// <summary>A player's way in, in one call: an account, a token, and the connection that it opens.</summary>
public static class Entrance
{
    public static void LogIn(
        this RealtimeClient client, BackendClient backend, string customId, Action<BackendError> refused)
    {
        var who = new LoginRequest { CustomId = customId, CreateAccount = true };
        backend.Call<LoginResult>("LoginWithCustomID", who, login =>
            backend.Call<RealtimeTokenResult>("GetPhotonAuthenticationToken", new RealtimeTokenRequest(), token =>
            {
                client.Authentication = new AuthenticationValues();
                client.Authentication.AddParameter("username", login.PlayFabId);
                client.Authentication.AddParameter("token", token.PhotonCustomAuthenticationToken);
                client.ConnectUsingSettings();
            }, refused), refused);
    }
}
