namespace Tessaron.Data;

public static partial class DataStore
{
    /// <summary>Shown to developers; there is only the one server.</summary>
    public static bool IsDevelopServer => false;

    public static bool IsDevelopMaster => false;

    /// <summary>Stands in the addresses of downloads and pages.</summary>
    public static string GetDownloadServerName() => "prod";
}
