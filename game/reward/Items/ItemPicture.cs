namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The picture of anything that can be won or paid, in the frame of its rarity.</summary>
public sealed class ItemPicture : Component
{
    /// <summary>Weapons are drawn lying, and stand aslant.</summary>
    const float WeaponSlant = 45;

    [Field] Image image;
    [Field] SceneObject? loading;
    [Field] Image? frame;

    readonly LatePicture picture = new();

    /// <summary>Where the number stands in a frame as wide as the icon.</summary>
    float? numberRight;

    public Image Image => image;
    public Image? Frame => frame;

    /// <param name="icon">The name of the file; gold, gems and experience have none.</param>
    /// <param name="isQueued">Whether it waits until somebody starts the queue.</param>
    public void Show(ItemType type, string icon, bool isQueued = false)
    {
        image.Object.LocalRotation = type == ItemType.Weapon ? WeaponSlant : 0;
        var resources = Director.I.Resource;
        switch (type)
        {
            case ItemType.Money: ShowBuiltIn(CommonIconLoader.I.GoldIcon); break;
            case ItemType.Gem: ShowBuiltIn(CommonIconLoader.I.GemIcon); break;
            case ItemType.Experience: ShowBuiltIn(CommonIconLoader.I.ExpIcon); break;
            case ItemType.Weapon: picture.Show(icon, image, loading, isQueued ? resources.RegisterListIconWeapon : resources.LoadIconWeapon, resources.GetIconWeapon); break;
            case ItemType.Character: picture.Show(icon, image, loading, isQueued ? resources.RegisterListIconCharacter : resources.LoadIconCharacter, resources.GetIconCharacter); break;
            default: picture.Show(icon, image, loading, (name, arrive, _) => Load(name, arrive), (name, pivot, _) => resources.GetItem(name, pivot)); break;
        }

        void Load(string name, Action? arrive)
        {
            if (isQueued)
                resources.RegisterListItem(name, arrive);
            else
                resources.LoadItem(name, arrive);
        }

        void ShowBuiltIn(Sprite sprite) => picture.Show(type.ToString(), image, loading, (_, arrive, _) => arrive!(), (_, _, _) => sprite);
    }

    public void ShowFrame(ItemType type, Rarity rarity)
    {
        if (frame.IsAlive())
            frame.Sprite = CommonIconLoader.I.GetFrame(type, rarity);
    }

    /// <summary>The icon's number keeps to the frame's corner, since frames of weapons are narrower than the icon.</summary>
    /// <param name="edge">How far the frame ends before the icon.</param>
    public void PlaceNumber(CanvasRect number, float edge)
    {
        numberRight ??= number.Offset.X;
        number.Offset = number.Offset with { X = numberRight.Value + edge };
    }

    public void SetColor(Color color)
    {
        image.Color = color;
        if (frame.IsAlive())
            frame.Color = color;
    }
}
