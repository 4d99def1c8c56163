namespace Tessaron.Engine;

/// <summary>Is told of changes of one object's place; rectangles of the canvas keep themselves in order by it.</summary>
interface IPlaceWatcher
{
    void OnPlaceChanged();
    void OnChildrenChanged();
}
