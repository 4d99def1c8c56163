namespace Tessaron.Engine;

/// <summary>Is told of changes of one object's place; rectangles of the canvas keep themselves in order by it.</summary>
interface IPlaceWatcher
{
    void OnPlaceChanged();
    void OnParentChanged();
    /// <summary>An animation moved or tinted it; position and layout are what they were.</summary>
    void OnPoseChanged();
    /// <summary>Children or components came, went, or changed their order.</summary>
    void OnContentsChanged();
}
