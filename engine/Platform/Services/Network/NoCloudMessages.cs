namespace Tessaron.Engine;

/// <summary>Reports that messages aren't available.</summary>
sealed class NoCloudMessages : ICloudMessages
{
    public event Action<DeviceNotice> Received { add { } remove { } }

    public Task<bool> Start() => Services.Later(false);
}
