namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A reward or a cost: its picture in the frame of its rarity, with name and number where the template has them.</summary>
public class CommonItemIcon : Component
{
    [Field] protected Image itemImage;
    [Field] protected CanvasRect parent;
    [Field] protected SceneObject? loadingSkeleton;
    [Field] protected Image? frameImage, characterFrameImage;
    [Field] protected Label? nameText, countText, stockCountText;
    [Field] protected CommonScrollButton? button;
    [Field] protected SceneObject obj;

    public CanvasRect Trs => parent;

    public void SetImageByTypePath(ItemType type, string path) => throw new NotImplementedException();

    public virtual void SetRare(ItemType type, Rarity rare) => throw new NotImplementedException();

    public void SetName(string name) => throw new NotImplementedException();

    /// <summary>A single one has no number.</summary>
    public void SetCountHideOne(long count, string format) => throw new NotImplementedException();

    public void SetCountViewOne(long count, string format) => throw new NotImplementedException();

    /// <summary>How many the player has.</summary>
    public void SetStockCount(long count, ItemType type) => throw new NotImplementedException();

    /// <summary>How many there are, and how many are needed.</summary>
    public void SetCountAndStockCount(long stockCount, int count) => throw new NotImplementedException();

    /// <inheritdoc cref="SetCountAndStockCount(long, int)"/>
    public void SetCountAndStockCount(string format, long stockCount, int count) => throw new NotImplementedException();

    public void SetNameColor(Color color) => throw new NotImplementedException();
    public void SetCountColor(Color color) => throw new NotImplementedException();
    public void SetNameCountColor(Color color) => throw new NotImplementedException();
    public void SetIconColor(Color color) => throw new NotImplementedException();

    public void SetActive(bool isActive) => obj.IsActiveSelf = isActive;
    public bool IsActive() => obj.IsActiveSelf;
    public void SetButtonEnable(bool isEnable) => throw new NotImplementedException();
    public void SetButtonClick(Action? action) => throw new NotImplementedException();
    public void SetButtonScroll(ScrollView? scroll) => throw new NotImplementedException();
    public Sprite? GetItemImage() => throw new NotImplementedException();
    public string GetCountString() => throw new NotImplementedException();
}
