/*
 * Grades a boost's size; a saved boost names S as its fallback.
 */
namespace Tessaron.Define;

public enum AllianceSize { L, M, S }
