/*
 * Tells three kinds of web view apart; Normal is 0, the default.
 */
namespace Tessaron.Define;

public enum WebViewType { Normal, FullScreen, TermsOfService }
