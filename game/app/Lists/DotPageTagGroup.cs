namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>A row of dots that tells how many pages there are and which one is shown.</summary>
public sealed class DotPageTagGroup : Component
{
    /// <summary>All that is seen; a single page needs no dots.</summary>
    [Field] SceneObject obj;

    /// <summary>The first dot, of which the others are copies.</summary>
    [Field] SceneObject tagUnSelect;

    /// <summary>Lies on the dot of the page that is shown.</summary>
    [Field] SceneObject tagOnSelect;

    [Field] SceneObject tagGroup;

    readonly List<SceneObject> tagList = [];

    public void SetCount(int count)
    {
        obj.IsActiveSelf = count > 1;
        if (count < 2)
            return;
        var marked = tagOnSelect.Parent;
        tagOnSelect.SetParent(obj, keepWorldPlace: false);
        while (tagList.Count < count)
            tagList.Add(tagUnSelect.Copy(tagGroup));
        tagOnSelect.SetParent(marked, keepWorldPlace: false);
        for (int i = 0; i < tagList.Count; i++)
            tagList[i].IsActiveSelf = i < count;
    }

    public void SetNowPage(int index) => tagOnSelect.SetParent(tagList[index], keepWorldPlace: false);

    protected override void OnCreated()
    {
        tagList.Add(tagUnSelect);
        obj.IsActiveSelf = false;
    }
}
