namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;

/// <summary>An event that can be played. Each renewal gives the tries back.</summary>
[Table("Quest")]
public sealed class QuestOffer
{
    [Columns] public QuestEventData Quest = new();
    [Columns] public Schedule Schedule = new();
}
