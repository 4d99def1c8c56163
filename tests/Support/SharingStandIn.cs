namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>Keeps what players share, or would have shared.</summary>
sealed class SharingStandIn(bool isShared = true, bool isSeen = true) : ISharing
{
    public string? Text { get; private set; }
    public bool IsSeen => isSeen;

    public Task<bool> Share(string? text, PixelImage? picture)
    {
        Text = text;
        return Task.FromResult(isShared);
    }
}
