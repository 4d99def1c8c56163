/*
 * Chooses one of two sides; Right is 0 and so the default.
 */
namespace Tessaron.Define;

public enum TechnicalAttackButtonSettingType { Right, Left }
