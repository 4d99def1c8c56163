namespace Tessaron.Util.Header;

using Tessaron.Engine;

/// <summary>A shop that any head opens over its screen: gems, gold and things.</summary>
public sealed class ShortShopManager : Component
{
    public enum CornerIndex { Gem, Gold, Item }

    public void OnOpen(HeaderManager header, CornerIndex corner, bool isShowItem, bool isShowGold, Action? enterAction, Action? closeAction) => throw new NotImplementedException();

    public void OnClose() => throw new NotImplementedException();
}
