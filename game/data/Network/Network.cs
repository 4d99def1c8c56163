namespace Tessaron.Define;

public enum RequestType { Get, Post }

/// <summary>How far the server is with deleting an account; an error if it can't be asked.</summary>
public enum DeletingStatus { Running, Succeeded, Failed, TimedOut, Aborted, Unknown, Error }
