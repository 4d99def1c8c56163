/*
 * Drives a page of interface pieces that animate themselves. OnStarted wires the buttons and fills
 * the rarity marks, dots and cards once; after that OnFrame copies the scroll's focus index to the
 * dots, so the scroll alone decides the page. The notice count and the gold are read back from
 * their controls at each tap, and only the level is kept here.
 */
namespace Tessaron.Gallery;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Marks, numbers and lists that move by themselves.</summary>
public sealed class MarkPage : Component
{
    const int WorldCount = 5, Harvest = 12_345;

    public NoticeController Notice;
    public CommonButton More, Less, Pick;
    public TextAnim Gold;
    public BlinkText Level;
    public UpFadeAnime Rising;
    public SceneObject RisingPlace;
    public List<TextRarityGroup> Rarities;
    public FocusPickUpScroll Worlds;
    public ScrollRectListener WorldsView;
    public CanvasRect WorldCard;
    public DotPageTagGroup Dots;

    int level = 1;

    protected override void OnStarted()
    {
        More.SetClick(() => Notice.SetActive(Notice.NoticeCount + 1));
        Less.SetClick(() => Notice.SetActive(Notice.NoticeCount - 1));
        Pick.SetClick(Grow);
        for (int i = 0; i < Rarities.Count; i++)
            Rarities[i].SetRare(Rarity.Normal + i);
        Dots.SetCount(WorldCount);
        Worlds.Init(WorldCard, static (card, index) => card.Object.GetBelow<Label>()!.Text = $"World {index + 1}", WorldCount);
        Worlds.SetFocusPos(0);
        // The init callback stops a focus move that is still under way, which would otherwise work
        // against the drag; the end callback moves on to whichever card has the focus by then.
        WorldsView.SetDragEvent(begin: null, drag: null, end: _ => Worlds.SetFocusPosUseCoroNonCover(Worlds.FocusIndex, time: 0.2f), init: _ => Worlds.StopFocusMoveNonCover());
    }

    protected override void OnFrame() => Dots.SetNowPage(Worlds.FocusIndex);

    void Grow()
    {
        Gold.ChangeValue(Gold.CurrentValuelong + Harvest, format: Thousands.Format, isSe: true);
        Level.PlayBlink($"Level {++level}");
        Rising.Copy(RisingPlace);
    }
}
