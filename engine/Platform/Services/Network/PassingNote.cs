namespace Tessaron.Engine;

/// <summary>Tells in passing what a service has done. It takes no taps.</summary>
sealed class PassingNote : Component
{
    /// <summary>Seconds until it has gone.</summary>
    const float Leave = 0.3f;

    public Animator Note = null!;

    /// <summary>For notes that don't always say the same.</summary>
    public Label? Title, Text;

    /// <summary>Seconds for which it can be read.</summary>
    public float Stay = 2.5f;

    public static PassingNote Show(string template, string title = "", string text = "")
    {
        var item = Template.Find(template).Create();
        item.KeepForEver();
        var note = item.Get<PassingNote>()!;
        note.Title?.Text = title;
        note.Text?.Text = text;
        return note;
    }

    protected internal override void OnCreated() => Get<Canvas>()!.SortingLayer = Drawing.SortingLayers[^1];

    protected internal override void OnStarted() => StartRoutine(Pass());

    IEnumerator<Wait> Pass()
    {
        Note.SetBool("isOpen", true);
        yield return Wait.RealSeconds(Stay);
        Note.SetBool("isOpen", false);
        yield return Wait.RealSeconds(Leave);
        Object.Destroy();
    }
}
