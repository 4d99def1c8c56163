namespace Tessaron.Define;

/// <summary>The frames in which pages are shown.</summary>
public enum WebViewType { Normal, FullScreen, TermsOfService }
