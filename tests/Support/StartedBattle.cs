namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>The hub of a battle in a started game, ready to put things into. Each frame runs one step.</summary>
public sealed class StartedBattle : IDisposable
{
    /// <param name="tables">Rows as JSON by file, such as "Weapon.json"; all other tables are what came with the game.</param>
    public StartedBattle(params ReadOnlySpan<(string File, string Rows)> tables)
    {
        foreach (var (file, rows) in tables)
            DataStore.Download.UpdateMaster(file, rows);
        CollisionMatrix.Apply();
        Hub = Template.Find("battle/Hub").Create().Get<BattleUtility>()!;
        Hub.Initialize();
    }

    public StartedGame Game { get; } = new();
    public BattleUtility Hub { get; }

    public void Run(int frames = 1) => Game.Run(frames);

    public void Dispose() => Game.Dispose();
}
