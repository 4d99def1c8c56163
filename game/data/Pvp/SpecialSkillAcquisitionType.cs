/*
 * PvpReplayLogData keeps one of these; left unset it is Fixed, the zero value.
 */
namespace Tessaron.Define;

public enum SpecialSkillAcquisitionType { Fixed, Random }
