namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The heaps of gold and gems, from the smallest to the largest.</summary>
public sealed class ShopGoldGemIconLoader : SingletonComponent<ShopGoldGemIconLoader>
{
    [Field] Sprite[] goldArray, gemArray;

    public Sprite GetGemImage(int index) => gemArray[Math.Min(index, gemArray.Length - 1)];

    public Sprite GetGoldImage(int index) => goldArray[Math.Min(index, goldArray.Length - 1)];
}
