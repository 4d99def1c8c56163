namespace Tessaron.Util;

using Tessaron.Define;

/// <summary>A page that waits to be shown.</summary>
public sealed record WebViewData(WebViewType Type, string Url);
