/*
 * Loads a page over HTTP or HTTPS and builds it under Content from copies of the samples. Load
 * drops the request under way, empties the content and sends a new one; the reply goes to Show,
 * which adds one object for each block that PageReader yields, and a failed request goes through
 * End to Fail. A clicked link ends in Follow, which either raises TagSent or calls Load again. The
 * last address that Load accepted stays as the base for relative links.
 */
namespace Tessaron.Engine;

using System.Xml;
using R3;

/// <summary>A page as it lies on the screen.</summary>
sealed class PageScreen : Component, IPage
{
    const string TagScheme = "tag";

    IDisposable? loading;
    Uri? address;

    public CanvasRect Area = null!, Content = null!;
    public ScrollView View = null!;

    /// <summary>Turns while the page is on its way.</summary>
    public SceneObject Wait = null!;

    /// <summary>Are copied for each block of their kind.</summary>
    public Label TitleSample = null!, HeadingSample = null!, TextSample = null!, ItemSample = null!;
    public SceneObject PictureSample = null!, LinkSample = null!;

    public Action? Loaded { get; set; }
    public Action<string>? Failed { get; set; }
    public Action<string>? TagSent { get; set; }

    public bool IsVisible { get => Area.Object.IsActiveSelf; set => Area.Object.IsActiveSelf = value; }

    public void SetMargins(int left, int top, int right, int bottom)
    {
        float scale = Canvas.PixelsPerUnit;
        Area.AnchorMin = new(0, 0);
        Area.AnchorMax = new(1, 1);
        // With anchors that span the parent, SizeDelta takes both margins off and Offset shifts by
        // half their difference. At a scale of 2, margins of 20 left and 60 right give -40 and
        // -10.
        Area.SizeDelta = new(-(left + right) / scale, -(top + bottom) / scale);
        Area.Offset = new((left - right) / scale / 2, (bottom - top) / scale / 2);
    }

    /// <summary>It leaves as the window does in which it lay.</summary>
    public void Dispose()
    {
        // The object lives on until the closing animation calls Remove; a link clicked meanwhile
        // sends no tag.
        TagSent = null;
        Get<Animator>()!.Play("Close");
    }

    public void Load(string page)
    {
        // Otherwise a late reply would add its blocks to the new page.
        loading?.Dispose();
        Clear();
        // From a page at /help/start, "rules" leads to /help/rules. The first page has no base, so
        // its address must be absolute.
        if (!Uri.TryCreate(address, page, out var whole) || whole.Scheme != Uri.UriSchemeHttp && whole.Scheme != Uri.UriSchemeHttps)
        {
            MainThread.Post(() => Fail("It has no address of the web."));
            return;
        }
        address = whole;
        Wait.IsActiveSelf = true;
        loading = Web.Send(new(HttpMethod.Get, whole.AbsoluteUri)).Subscribe(Show, End).AddTo(this);
    }

    protected internal override void OnCreated() => Get<Canvas>()!.SortingLayer = Drawing.SortingLayers[^1];

    /// <summary>Called by the animator.</summary>
    void Remove() => Object.Destroy();

    void End(Result result)
    {
        if (result.IsFailure)
            Fail(result.Exception.Message);
    }

    void Show(WebReply reply)
    {
        try
        {
            foreach (var block in PageReader.Read(reply.Text))
                Add(block);
        }
        catch (XmlException fault)
        {
            Fail(fault.Message);
            return;
        }
        Wait.IsActiveSelf = false;
        Loaded?.Invoke();
    }

    void Fail(string reason)
    {
        Wait.IsActiveSelf = false;
        Log.Warning($"The page {address?.Host}{address?.AbsolutePath} can't be shown: {reason}");
        Failed?.Invoke(reason);
    }

    void Clear()
    {
        View.Stop();
        // Ends only because Destroy takes the child out of Children at once.
        while (Content.Object.Children.Count > 0)
            Content.Object.Children[^1].Destroy();
        View.VerticalPosition = 1;
    }

    void Add(PageBlock block)
    {
        if (block.Kind == PageBlockKind.Picture)
            _ = AddPicture(block.Address);
        else if (block.Kind == PageBlockKind.Link)
        {
            var link = LinkSample.Copy(Content.Object);
            link.GetBelow<Label>()!.Text = block.Text;
            link.GetBelow<Button>()!.Clicked = () => Follow(block.Address);
        }
        else
            SampleOf(block.Kind).Copy(Content.Object).Text = block.Kind == PageBlockKind.Item ? "• " + block.Text : block.Text;
    }

    Label SampleOf(PageBlockKind kind) => kind switch
    {
        PageBlockKind.Title => TitleSample,
        PageBlockKind.Heading => HeadingSample,
        PageBlockKind.Item => ItemSample,
        _ => TextSample,
    };

    /// <summary>Pictures come from the game itself, so that they are sharp and need no second download.</summary>
    async Task AddPicture(string key)
    {
        // Copied before the first wait, so the picture keeps its place among the blocks however
        // late it loads. By then another page may have removed the frame.
        var frame = PictureSample.Copy(Content.Object);
        if (await Assets.Load(key) is not Texture texture || !frame.IsAlive())
            return;
        var picture = frame.GetBelow<Image>()!;
        picture.Sprite = new Sprite(texture, new(0.5f));
        picture.SetNativeSize();
        frame.Get<LayoutElement>()!.LeastHeight = picture.Rect.Size.Y;
    }

    void Follow(string link)
    {
        // "tag:open" sends "open": the scheme and its colon are cut off. Everything else, relative
        // links too, goes to Load.
        if (Uri.TryCreate(link, UriKind.Absolute, out var whole) && whole.Scheme == TagScheme)
            TagSent?.Invoke(link[(TagScheme.Length + 1)..]);
        else
            Load(link);
    }
}
