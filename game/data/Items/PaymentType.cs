namespace Tessaron.Define;

/// <summary>Whether gold or gems were given or bought.</summary>
public enum PaymentType { Free, Paid }
