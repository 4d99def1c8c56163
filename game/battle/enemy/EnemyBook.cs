namespace Tessaron.Battle.Enemy;

using System.Globalization;
using Tessaron.Data;

/// <summary>Which kinds of enemies the player has met, and how many of each were beaten.</summary>
public sealed class EnemyBook(List<UserEnemyData> records)
{
    /// <summary>Names of figures end with the number of their kind.</summary>
    const string ModelName = "BattleEnemy_";

    bool isChanged;

    public void EnemyEncount(EnemyData enemy)
    {
        if (Find(enemy) is not { IsEncount: false } record)
            return;
        record.IsEncount = isChanged = true;
    }

    public void EnemyKnockDown(EnemyData enemy)
    {
        if (Find(enemy) is not { } record)
            return;
        record.IsEncount = isChanged = true;
        record.KnockDownCount++;
    }

    public void Save()
    {
        if (!isChanged)
            return;
        DataStore.Battle.SaveUserEnemyDataList([.. records.OrderBy(record => record.EnemyNumber)]);
        isChanged = false;
    }

    /// <summary>Null for a figure without a number.</summary>
    UserEnemyData? Find(EnemyData enemy)
    {
        if (enemy.ModelName.Length <= ModelName.Length
            || !int.TryParse(enemy.ModelName.AsSpan(ModelName.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int number))
            return null;
        foreach (var known in records)
            if (known.EnemyNumber == number)
                return known;
        var added = new UserEnemyData { EnemyNumber = number };
        records.Add(added);
        return added;
    }
}
