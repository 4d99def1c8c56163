namespace Tessaron.Pvp;

using Tessaron.Define.Pvp;

/// <summary>An attack that looks otherwise to those against whom it is.</summary>
public interface IPvpWatched : IPvpMode
{
    WatchPlayerType WatchPlayerType { get; set; }
}
