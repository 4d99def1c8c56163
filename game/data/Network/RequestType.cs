/*
 * Tells apart the two kinds of request; Get is the default, 0.
 */
namespace Tessaron.Define;

public enum RequestType { Get, Post }
