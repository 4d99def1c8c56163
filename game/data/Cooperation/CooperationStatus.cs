/*
 * Matched by exact name; a text that matches none reads as NONE.
 */
namespace Tessaron.Define;

public enum CooperationStatus { NONE, APPLYING, RELEASE, LINKED, AWAITING }
