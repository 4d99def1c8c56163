namespace Tessaron.Define;

public static partial class Define
{
    public static string AttributionAppToken => GameSettings.Current.AttributionAppToken;

    /// <summary>The name under which the attribution service knows an event; empty where it knows none.</summary>
    public static string AttributionToken(AttributionTrackingDefine tracked) =>
        GameSettings.Current.AttributionTokens.GetValueOrDefault(tracked, "");
}
