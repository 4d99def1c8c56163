namespace Tessaron.Util;

using Tessaron.Define;

/// <summary>A fixed number of players for effects, the least recently started one first.</summary>
sealed class SoundPool(List<SoundPlayer> players)
{
    public IReadOnlyList<SoundPlayer> Players => players;

    /// <summary>A free player, or else the one at this place, which is stopped. It moves to the end.</summary>
    public SoundPlayer Take(int index)
    {
        int place = players.FindIndex(static player => player.State == SoundState.Stop);
        bool isFree = place >= 0;
        if (!isFree)
            place = Math.Clamp(index, 0, players.Count - 1);
        var taken = players[place];
        players.RemoveAt(place);
        players.Add(taken);
        if (!isFree)
            taken.Stop();
        return taken;
    }

    /// <summary>Does something to all players of an effect; to all there are for None.</summary>
    public void ForEach<T>(SeDefine se, T argument, Action<SoundPlayer, T> action)
    {
        foreach (var player in players)
            if (se == SeDefine.None || player.Se == se)
                action(player, argument);
    }
}
