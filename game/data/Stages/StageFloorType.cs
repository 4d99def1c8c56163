/*
 * Tells what waits on the run of floors one StageData row covers.
 */
namespace Tessaron.Define;

public enum StageFloorType { None, Start, Normal, Angel, Boss, LastBoss }
