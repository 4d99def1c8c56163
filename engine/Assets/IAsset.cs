namespace Tessaron.Engine;

/// <summary>What is loaded once and shared by all who show or play it.</summary>
public interface IAsset;
