/*
 * PvpReplayLogData keeps one of these; left unset it is Constance, the zero value.
 */
namespace Tessaron.Define;

public enum WeaponAppearanceType { Constance, ShortTerm, CurtainRaising }
