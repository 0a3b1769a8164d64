using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>The region of one country on the map where new players choose their country.</summary>
public sealed class ChooseBornCityMapForce : Component
{
    /// <summary>The region's picture. Its opaque area reacts to taps.</summary>
    public Image Background;

    /// <summary>Glow around the selected region.</summary>
    public Sprite Light;

    public Sprite Name;

    /// <summary>Name of the country's lord.</summary>
    public Label Lord;

    /// <summary>Marker on the selected region.</summary>
    public Node Locate;

    /// <summary>The award that the country offers to new players.</summary>
    public Node Award;
    public Label AwardNum;

    /// <summary>Badge with the award for choosing this country. Once the player has chosen it, <see cref="Part2"/> is shown instead.</summary>
    public Node Part1;
    public Node Part2;

    public int ForceId { get; set; }

    /// <summary>Color of the region while it is selected.</summary>
    public Color BgColor { get; set; } = Color.White;

    public Color NameColor { get; set; } = Color.White;

    /// <summary>Drawing order of the region while it isn't selected.</summary>
    public int Depth { get; private set; }

    public bool HasLandAt(Vector2 place) => HitTest.PointIn(Background.Node, place) is { } point && Background.IsOpaqueAt(point);

    public void Mark(bool isChosen)
    {
        Light.Node.Active = isChosen;
        Locate.Active = isChosen;
    }

    /// <summary>Shows the award that the country offers to new players.</summary>
    /// <param name="number">Amount of the award, or null if the country offers none.</param>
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
