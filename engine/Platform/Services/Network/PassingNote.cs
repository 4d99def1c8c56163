namespace Tessaron.Engine;

/// <summary>Tells in passing what a service has done. It takes no taps.</summary>
sealed class PassingNote : Component
{
    /// <summary>Seconds for which it can be read, and then until it has gone.</summary>
    const float Stay = 2.5f, Leave = 0.3f;

    public Animator Note = null!;

    public static void Show(string template)
    {
        var item = Template.Find(template).Create();
        item.KeepForEver();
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
