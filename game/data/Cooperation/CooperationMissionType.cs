/*
 * Sets a mission's period: 11 a day, 12 a week, 13 a month.
 */
namespace Tessaron.Define;

public enum CooperationMissionType { None, Special, Repeat_Daily = 11, Repeat_Weekly, Repeat_Monthly }
