/*
 * Part of a saved seed's key; its number is also added into new seeds, so reordering the members
 * would change them.
 */
namespace Tessaron.Define;

public enum GachaTicketType { Normal, SuperRareGachaTicket, UltraRareGachaTicke, LegendaryGachaTicke }
