namespace Tessaron.Tests;

using System.Runtime.CompilerServices;
using Tessaron.Battle.Enemy;
using Tessaron.Data;

/// <summary>Lets tests read the designers' tables without starting the game.</summary>
static class ParameterNames
{
    [ModuleInitializer]
    internal static void HandOver() => ContentTables.ParameterNames = new EnemyParameterNames();
}
