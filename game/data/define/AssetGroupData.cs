namespace Tessaron.Define;

/// <summary>Assets that are downloaded together.</summary>
public sealed class AssetGroupData(string folderPath, string fileName, string groupName, ResourceType type, int groupCount)
{
    /// <summary>Where the files of the group lie.</summary>
    public string FolderPath { get; set; } = folderPath;

    /// <summary>The pattern of their names.</summary>
    public string FileName { get; set; } = fileName;

    public string GroupName { get; set; } = groupName;

    public ResourceType Type { get; set; } = type;

    public int GroupCount { get; set; } = groupCount;
}
