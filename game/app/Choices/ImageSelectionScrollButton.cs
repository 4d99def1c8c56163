namespace Tessaron.MainMenu;

/// <summary>An <see cref="ImageSelectionButton"/> as lists name it.</summary>
public sealed class ImageSelectionScrollButton : ImageSelectionButton;
