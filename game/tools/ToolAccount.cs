namespace Tessaron.Tools;

using Tessaron.Network;
using Tessaron.Util;

/// <summary>Whose game this is. Tools may change that in the middle of it.</summary>
static class ToolAccount
{
    /// <summary>The files are somebody else's now. Whoever was logged in before mustn't get what is sent from here on.</summary>
    public static void Leave()
    {
        RestClient.ResetJWT(ServerConfig.InvokeUrlKind.Main);
        Director.I.UserCommon.ResetStatus();
    }
}
