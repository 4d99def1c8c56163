namespace Tessaron.Tests;

using System.Text;
using Tessaron.Engine;

/// <summary>A figure of two bones: an arm, and a hand at the end of it with art before and behind.</summary>
static class FigureFixture
{
    const string Art = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="-50 -50 100 100">
        <g id="Arm"><circle id="Arm.pivot" cx="0" cy="-10" opacity="0"/>
         <rect x="0" y="-12" width="20" height="4" fill="#FF0000"/>
         <g id="Hand" opacity=".5"><circle id="Hand.pivot" cx="20" cy="-10" opacity="0"/><circle cx="20" cy="-10" r="5" fill="#00FF00"/></g>
         <circle cx="0" cy="-10" r="3" fill="#0000FF"/>
        </g>
        </svg>
        """;

    public static FigureData Create(string motions = "{}", string art = Art, float pixelsPerUnit = 2) => FigureData.Create(
        Picture.Read(new MemoryStream(Encoding.UTF8.GetBytes(art)), "arm.svg"),
        MotionReader.Read(Encoding.UTF8.GetBytes(motions), "arm.json").Values, pixelsPerUnit);

    public static FigurePlayer Play(string motions) => new(Create(motions));
}
