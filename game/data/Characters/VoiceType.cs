/*
 * Tells voices apart, numbered from 0 for none to 3.
 */
namespace Tessaron.Define;

public enum VoiceType { None, Male, Female, ChildMale }
