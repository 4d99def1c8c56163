namespace Tessaron.Cooperation;

using Tessaron.MainMenu;

/// <summary>A third of the id that a partner's game shows.</summary>
public sealed class CooperationInputField : IdInputField;
