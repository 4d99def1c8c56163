namespace Tessaron.Util;

using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A reward or a cost: its picture in the frame of its rarity, with name and number where the template has them.</summary>
public class CommonItemIcon : Component
{
    /// <summary>The size for which all margins below are meant; larger icons have larger ones.</summary>
    public static readonly Vector2 OriginSize = new(136);

    public static readonly Vector2 FrameOffsetMinItem = new(0), FrameOffsetMaxItem = new(0);
    public static readonly Vector2 ImageOffsetMinItem = new(8, 10), ImageOffsetMaxItem = new(-8, -5);
    public static readonly Vector2 FrameOffsetMinWeapon = new(18, 0), FrameOffsetMaxWeapon = new(-18, 0);
    public static readonly Vector2 ImageOffsetMinWeapon = new(21.5f, 7.5f), ImageOffsetMaxWeapon = new(-21.5f, 0.5f);
    public static readonly Vector2 ImageOffsetMinChara = new(2.5f, 5.5f), ImageOffsetMaxChara = new(-2.5f, 0.5f);

    [Field] protected ItemPicture picture;

    /// <summary>The room of the picture within the icon.</summary>
    [Field] protected CanvasRect itemImage;

    [Field] protected CanvasRect parent;
    [Field] protected Label? nameText, countText, stockCountText;
    [Field] protected CommonScrollButton? button;
    [Field, AllowNull] protected SceneObject obj;

    /// <summary>Whether a long name may go on in the next line.</summary>
    [Field] protected bool breaksName;

    public CanvasRect Trs => parent;

    /// <param name="path">The name of the picture's file; gold, gems and experience have none.</param>
    public void SetImageByTypePath(ItemType type, string path)
    {
        var (imageMin, imageMax, frameMin, frameMax) = type switch
        {
            ItemType.Character => (ImageOffsetMinChara, ImageOffsetMaxChara, ImageOffsetMinChara, ImageOffsetMaxChara),
            ItemType.Weapon => (ImageOffsetMinWeapon, ImageOffsetMaxWeapon, FrameOffsetMinWeapon, FrameOffsetMaxWeapon),
            _ => (ImageOffsetMinItem, ImageOffsetMaxItem, FrameOffsetMinItem, FrameOffsetMaxItem),
        };
        Place(itemImage, imageMin, imageMax);
        if (picture.Frame.IsAlive())
            Place(picture.Frame.Rect, frameMin, frameMax);
        if (countText.IsAlive() && picture.Frame.IsAlive() && countText.Object.Parent == parent.Object)
            picture.PlaceNumber(countText.Rect, frameMax.X * parent.Size.X / OriginSize.X);
        picture.Show(type, path);
    }

    /// <summary>Shows all of it; a single one has no number.</summary>
    public void SetData(ItemViewData data)
    {
        SetImageByTypePath(data.type, data.path);
        SetRare(data.type, data.rare);
        SetCountHideOne(data.count, "{0}");
        SetName(data.name);
    }

    public virtual void SetRare(ItemType type, Rarity rare) => picture.ShowFrame(type, rare);

    /// <summary>Names don't break at their spaces, unless the template has room for two lines. They never break elsewhere.</summary>
    public void SetName(string name)
    {
        Set(nameText, breaksName ? name : UserCommonManager.ReplaceSpaceIndention(name));
        if (breaksName && nameText.IsAlive())
            nameText.Wraps = name.Contains(' ');
    }

    /// <summary>A single one has no number.</summary>
    public void SetCountHideOne(long count, string format)
    {
        SetCountViewOne(count, format);
        if (countText.IsAlive())
            countText.Object.IsActiveSelf = count > 1;
    }

    public void SetCountViewOne(long count, string format) => Set(countText, string.Format(format, Thousands.Write(count)));

    /// <summary>How many the player has. Of heroes that would be the twins.</summary>
    public void SetStockCount(long count, ItemType type)
    {
        Set(stockCountText, ItemPatternBehaviourManager.GetOwnedText(count));
        if (stockCountText.IsAlive())
            stockCountText.Object.IsActiveSelf = type != ItemType.Character;
    }

    /// <summary>How many there are, and how many are needed.</summary>
    public void SetCountAndStockCount(long stockCount, long count) => SetCountAndStockCount("{0}/{1}", stockCount, count);

    /// <inheritdoc cref="SetCountAndStockCount(long, long)"/>
    public void SetCountAndStockCount(string format, long stockCount, long count) =>
        Set(countText, string.Format(format, Thousands.Write(stockCount), Thousands.Write(count)));

    public void SetNameColor(Color color) => SetColor(nameText, color);

    public void SetCountColor(Color color) => SetColor(countText, color);

    /// <summary>Tells by the count's colour whether the player has as many.</summary>
    public void ShowEnough(bool isEnough)
    {
        if (countText.IsAlive())
            ColorDefine.ShowEnough(countText, isEnough);
    }

    public void SetNameCountColor(Color color)
    {
        SetNameColor(color);
        SetCountColor(color);
    }

    public void SetIconColor(Color color) => picture.SetColor(color);

    public void SetActive(bool isActive) => obj.IsActiveSelf = isActive;

    public bool IsActive() => obj.IsActiveSelf;

    public void SetButtonEnable(bool isEnable)
    {
        if (button.IsAlive())
            button.IsEnable = isEnable;
    }

    public void SetButtonClick(Action? action)
    {
        if (button.IsAlive())
            button.SetClick(action);
    }

    public void SetButtonScroll(ScrollView? scroll)
    {
        if (button.IsAlive())
            button.SetScroll(scroll);
    }

    public Sprite? GetItemImage() => picture.Image.Sprite;

    public string GetCountString() => countText?.Text ?? "";

    /// <summary>Most icons only show something.</summary>
    protected override void OnCreated()
    {
        obj ??= Object;
        SetButtonEnable(false);
        if (button.IsAlive())
            button.IsAside = true;
    }

    static void Set(Label? label, string text)
    {
        if (!label.IsAlive())
            return;
        label.Text = text;
        label.Object.IsActiveSelf = true;
    }

    static void SetColor(Label? label, Color color)
    {
        if (label.IsAlive())
            label.Color = color;
    }

    void Place(CanvasRect rect, Vector2 min, Vector2 max)
    {
        var scale = parent.Size / OriginSize;
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        rect.SizeDelta = (max - min) * scale;
        rect.Offset = min * scale + rect.Pivot * rect.SizeDelta;
    }
}
