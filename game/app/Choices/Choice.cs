namespace Tessaron.MainMenu;

/// <summary>What a button chooses, and who wants to know of it.</summary>
readonly record struct Choice(int Index, Action<int>? Callback)
{
    public void Make() => Callback?.Invoke(Index);
}
