namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Shows a text in its rectangle. One that is too long shrinks to 70 %; then it goes on in the next line or scrolls,
/// as its style says.
/// </summary>
public class Label : Widget, IMeasured
{
    const float LeastScale = 0.7f, ScaleStep = 0.05f;

    /// <summary>Canvas units a second, and the seconds of rest at either end.</summary>
    const float ScrollSpeed = 40, ScrollRest = 1.5f;

    readonly TextLayout layout = new();
    string text = "", style = "text";
    string? term, language;
    Color? color, outlineColor, lowerColor;
    float size, outlineWidth;
    bool isPlain;
    bool? wraps;
    Alignment alignment = Alignment.Left;

    // What was worked out when it was last measured and drawn.
    int shownLanguage = -1;
    bool isRead, isScrolling;
    float preferredWidth;
    double scrollsSince;

    static Label() => Texts.LanguageChanged += () => LanguageChanges++;

    [Localized(nameof(Term))]
    public string Text
    {
        get
        {
            FollowLanguage();
            return text;
        }
        set
        {
            term = null;
            Measure(ref text, value);
        }
    }

    /// <summary>The full name of a localized text, as in "Common/Yes"; the label shows it in whatever language is chosen.</summary>
    public string? Term
    {
        get => term;
        set
        {
            shownLanguage = -1;
            Measure(ref term, value);
        }
    }

    /// <summary>Its looks, by a name of the type book.</summary>
    public string Style { get => style; set => Measure(ref style, value); }

    /// <summary>Of the letters; 0 for that of the style.</summary>
    public float Size { get => size > 0 ? size : Looks.Size; set => Measure(ref size, value); }

    /// <summary>That of the style until it is set.</summary>
    public override Color Color { get => color ?? Looks.Color; set => Set(ref color, value); }

    /// <summary>The colour at the feet of the letters, towards which the colour changes.</summary>
    public Color? LowerColor { get => lowerColor; set => Set(ref lowerColor, value); }

    /// <summary>Of the line round the letters. That of the style until it is set; clear for none.</summary>
    public Color OutlineColor { get => outlineColor ?? Looks.Outline ?? Color.Clear; set => Set(ref outlineColor, value); }

    /// <summary>0 for the usual one.</summary>
    public float OutlineWidth { get => outlineWidth > 0 ? outlineWidth : Size < 24 ? 2.5f : 3; set => Set(ref outlineWidth, value); }

    public Alignment Alignment { get => alignment; set => Set(ref alignment, value); }

    /// <summary>For what players typed: tags are shown as they stand.</summary>
    public bool IsPlain { get => isPlain; set => Measure(ref isPlain, value); }

    /// <summary>Whether it may take several lines; as its style says until it is set.</summary>
    public bool Wraps { get => wraps ?? Looks.Wraps; set => Measure(ref wraps, value); }

    /// <summary>Draws it in the fonts of this language; null for the chosen one.</summary>
    public string? Language { get => language; set => Measure(ref language, value); }

    /// <summary>The width of the text without any wrapping.</summary>
    public float PreferredWidth
    {
        get
        {
            Read();
            return preferredWidth;
        }
    }

    /// <summary>The height that the text takes at the present width.</summary>
    public float PreferredHeight => HeightAt(Rect.Size.X);

    /// <summary>How often all labels had to find their texts anew.</summary>
    internal static int LanguageChanges { get; private set; }

    internal override bool IsStale => NeedsMesh || isScrolling || shownLanguage != LanguageChanges;

    TypeStyle Looks => TypeBook.Find(style);

    /// <summary>How far the text reaches up to this character, when it stands in one line.</summary>
    internal float WidthOf(int characters)
    {
        Read();
        return layout.WidthOf(characters);
    }

    /// <summary>The character before which a caret at this place stands.</summary>
    internal int CharacterAt(float x)
    {
        Read();
        return layout.CharacterAt(x);
    }

    public float HeightAt(float width)
    {
        Read();
        layout.Break(Wraps ? width : 0);
        return layout.Size * Looks.LineHeight;
    }

    protected internal override void BuildMesh(CanvasMesh mesh)
    {
        Read();
        float scale = Fit(Rect.Size);
        float excess = layout.Width * scale - Rect.Size.X;
        if (!isScrolling)
            scrollsSince = Time.UnscaledNow;
        isScrolling = !Wraps && Rect.Size.X > 0 && excess > 1;
        float scroll = isScrolling ? ScrollAt((float)(Time.UnscaledNow - scrollsSince), excess) : 0;
        new LabelPainter(this, Looks, layout, mesh, scale, scroll, isScrolling ? excess : 0).Paint();
    }

    /// <summary>There and back, with a rest at either end.</summary>
    static float ScrollAt(float time, float excess)
    {
        float way = excess / ScrollSpeed + ScrollRest;
        time %= 2 * way;
        float share = time < way ? time - ScrollRest : 2 * way - time;
        return Math.Clamp(share * ScrollSpeed, 0, excess);
    }

    /// <summary>Breaks the text into lines and tells how much it has to shrink.</summary>
    float Fit(Vector2 room)
    {
        if (!Wraps || room.X <= 0)
        {
            layout.Break(0);
            return room.X <= 0 || layout.Width <= room.X ? 1 : MathF.Max(LeastScale, room.X / layout.Width);
        }
        for (float scale = 1; ; scale -= ScaleStep)
        {
            layout.Break(room.X / scale);
            bool fits = layout.Lines.Length == 1 || room.Y <= 0 || layout.Size * Looks.LineHeight * scale <= room.Y + 1;
            if (fits && !layout.CutsWords || scale <= LeastScale)
                return scale;
        }
    }

    void Read()
    {
        FollowLanguage();
        if (isRead)
            return;
        isRead = true;
        var fonts = TypeBook.Fonts(language ?? Texts.Language, Looks.Font);
        layout.Read(text, fonts, Size, isPlain, Looks.EqualDigits);
        layout.Break(0);
        preferredWidth = layout.Width;
    }

    void FollowLanguage()
    {
        if (shownLanguage == LanguageChanges)
            return;
        shownLanguage = LanguageChanges;
        isRead = false;
        if (term != null)
            text = Texts.Find(term) ?? "";
    }

    /// <summary>Sets a field on which the size of the text depends.</summary>
    void Measure<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        isRead = false;
        Set(ref field, value);
        if (IsCreated)
            Layout.Changed(Object);
    }
}
