namespace Tessaron.Battle;

using Tessaron.Util.Header;

/// <summary>A panel over a stopped battle in which gold and gems are spent. It is lent the counters at the top of the screen.</summary>
public interface IHeaderEvent
{
    HeaderManager? HeaderManager { get; set; }

    /// <summary>The counters are there.</summary>
    void HeaderInitialize();

    /// <summary>The player comes back from buying some.</summary>
    void ShopCloseCallback();
}
