namespace Tessaron.Engine;

/// <summary>Draws simple pages with the game's own letters and pictures.</summary>
sealed class BuiltInPages : IPages
{
    public IPage Open(string address)
    {
        var item = Template.Find("services/Page").Create();
        item.KeepForEver();
        var page = item.Get<PageScreen>()!;
        page.Load(address);
        return page;
    }
}
