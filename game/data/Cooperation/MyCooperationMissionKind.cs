/*
 * Numbers the cooperation missions from 0, so an unset value reads None.
 */
namespace Tessaron.Define;

public enum MyCooperationMissionKind { None, CompletedTutorial, ClearWorld_005, ClearWorld_010 }
