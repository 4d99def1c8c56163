namespace Tessaron.Define;

/// <summary>Tickets that grow back, tickets that were given, and both together.</summary>
public enum TicketType { None, Normal, Add, Total }
