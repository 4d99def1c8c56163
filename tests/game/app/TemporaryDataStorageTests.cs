/*
 * Checks the keyed store for values that pass between screens: the last value wins, keys don't
 * touch each other, and the fallback given to Get also fixes the type that is read.
 */
namespace Tessaron.Tests;

using Tessaron.Define;
using Tessaron.Util;

public class TemporaryDataStorageTests
{
    readonly TemporaryDataStorage storage = new();

    [Fact]
    public void Keeps_the_last_value_until_it_is_removed()
    {
        Assert.Equal((3, false), storage.Get(TempKey.ToGacha, (3, false)));
        storage.Add(TempKey.ToGacha, (1, true));
        storage.Add(TempKey.ToGacha, (0, false));
        storage.Add(TempKey.BackToGacha, GachaType.Weapon);

        Assert.True(storage.Exists(TempKey.ToGacha));
        // The fallback differs from the stored value, so the answer can't have come from it.
        Assert.Equal((0, false), storage.Get(TempKey.ToGacha, (3, true)));
        Assert.True(storage.Remove(TempKey.ToGacha));
        Assert.False(storage.Remove(TempKey.ToGacha));
        Assert.Equal(GachaType.Weapon, storage.Get(TempKey.BackToGacha, GachaType.All));
    }

    [Fact]
    public void An_absent_object_is_a_value_and_a_wrong_type_a_mistake()
    {
        storage.Add<string?>(TempKey.UserId, null);
        // A stored null counts as present, otherwise "nobody" would come back.
        Assert.Null(storage.Get<string?>(TempKey.UserId, "nobody"));
        storage.Add(TempKey.OpenQuestId, 12);
        // The fallback makes this a read of a string, but an int is stored: the cast fails instead
        // of falling back.
        Assert.Throws<InvalidCastException>(() => storage.Get(TempKey.OpenQuestId, "12"));
    }
}
