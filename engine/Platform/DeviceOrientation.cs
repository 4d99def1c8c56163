namespace Tessaron.Engine;

/// <summary>How a device is held. A window on a desk has no orientation.</summary>
public enum DeviceOrientation { Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight }
