using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>The land of one force on the map of the first choice.</summary>
public sealed class ChooseBornCityMapForce : Component
{
    /// <summary>Its shape tells what a tap hits.</summary>
    public Image Background;

    /// <summary>Shines on the chosen one.</summary>
    public Sprite Light;

    public Sprite Name;

    /// <summary>Who rules there.</summary>
    public Label Lord;

    /// <summary>Marks the chosen one.</summary>
    public Node Locate;

    /// <summary>What it pays newcomers.</summary>
    public Node Award;
    public Label AwardNum;

    /// <summary>The badge before the choice, and the effect after it.</summary>
    public Node Part1;
    public Node Part2;

    public int ForceId { get; set; }

    /// <summary>Tints of the chosen region and of its name, for maps that tint.</summary>
    public Color BgColor { get; set; } = Color.White;

    public Color NameColor { get; set; } = Color.White;

    /// <summary>Its place among the others while it isn't chosen.</summary>
    public int Depth { get; private set; }

    public bool HasLandAt(Vector2 place) => HitTest.PointIn(Background.Node, place) is { } point && Background.IsOpaqueAt(point);

    public void Mark(bool isChosen)
    {
        Light.Node.Active = isChosen;
        Locate.Active = isChosen;
    }

    /// <param name="number">Null when it pays nothing.</param>
    public void ShowAward(int? number)
    {
        Award.Active = number != null;
        Part1.Active = true;
        Part2.Active = false;
        AwardNum.Text = $"+{number}";
    }

    public void PlayAward()
    {
        Part1.Active = false;
        Part2.Active = true;
    }

    protected override void OnWake()
    {
        Depth = Background.Depth;
        Mark(isChosen: false);
        ShowAward(null);
    }
}
