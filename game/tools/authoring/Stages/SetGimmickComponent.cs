/*
 * Carries the state of a placed thing between the scene and its record. Place puts a record's
 * numbers into the scene, the inspector edits the scene or Data, and Update writes the scene back
 * into Data. For the two kinds that have an Area, the box collider holds what the other kinds keep
 * in CommonTwo to CommonFive.
 */
namespace Tessaron.CreateStage;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Lets a placed thing know its record.</summary>
public sealed class SetGimmickComponent : Component, IInspected
{
    public SetGimmickData Data { get; internal set; } = new();

    /// <summary>
    /// For an area, CommonTwo to CommonFive aren't offered, because Update would overwrite them
    /// from the box.
    /// </summary>
    public IEnumerable<InspectedValue> InspectedValues =>
    [
        new("Position", typeof(Vector2), () => Position, place => Position = (Vector2)place!),
        new("Rotation", typeof(float), () => Object.Rotation, angle => Object.Rotation = (float)angle!),
        new("CommonOne", typeof(float), () => Data.CommonOne, value => Data.CommonOne = (float)value!),
        .. Area is { } area
            ? (InspectedValue[])
            [
                new("Offset", typeof(Vector2), () => area.Offset, value => area.Offset = (Vector2)value!),
                new("Size", typeof(Vector2), () => area.Size, value => area.Size = (Vector2)value!),
            ]
            :
            [
                new("CommonTwo", typeof(float), () => Data.CommonTwo, value => Data.CommonTwo = (float)value!),
                new("CommonThree", typeof(float), () => Data.CommonThree, value => Data.CommonThree = (float)value!),
                new("CommonFour", typeof(float), () => Data.CommonFour, value => Data.CommonFour = (float)value!),
                new("CommonFive", typeof(float), () => Data.CommonFive, value => Data.CommonFive = (float)value!),
            ],
    ];

    /// <summary>What stands for a part of the floor has its size in place of numbers.</summary>
    BoxCollider? Area => Data.GimmickType is GimmickType.TextRangeGimmick or GimmickType.GateMoveArea ? Get<BoxCollider>() : null;

    /// <summary>The record of the thing as it stands now.</summary>
    internal SetGimmickData Update()
    {
        (Data.PosX, Data.PosY, Data.RotateZ) = (Position.X, Position.Y, (Object.Rotation % 360 + 360) % 360);
        if (Area is { } area)
            (Data.CommonTwo, Data.CommonThree, Data.CommonFour, Data.CommonFive) = (area.Offset.X, area.Offset.Y, area.Size.X, area.Size.Y);
        // This is the same Data object on each call, changed in place. RotateZ ends up from 0 to
        // below 360: -90 becomes (-90 + 360) % 360 = 270.
        return Data;
    }

    /// <summary>
    /// Data must be set before this call, since Area goes by the kind in Data and not by the one in
    /// the argument.
    /// </summary>
    internal void Place(SetGimmickData from)
    {
        (Position, Object.Rotation) = (new(from.PosX, from.PosY), from.RotateZ);
        // Mirrors the order in Update: Two and Three are the offset, Four and Five the size.
        if (Area is { } area)
            (area.Offset, area.Size) = (new(from.CommonTwo, from.CommonThree), new(from.CommonFour, from.CommonFive));
    }
}
