/*
 * GetMissionStatus derives these from the received time, then the cleared time.
 */
namespace Tessaron.Define;

public enum CooperationMissionStatus { NOT_CLEARED, CLEARED, RECIEVED }
