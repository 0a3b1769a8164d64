using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Battle;

/// <summary>A legion on the map, with its position and health at the time the map was opened.</summary>
public sealed class BattleUIRouteLegion : Component
{
    private static readonly Color own = Color.Parse("2E8CE0");
    private static readonly Color enemy = Color.Parse("E0402C");

    public Image Icon;
    public Sprite Camp;
    public Sprite LegionHealthForeground;
    public ProgressBar HeroHealthBar;
    public Sprite LegionTypeBackground;
    public Sprite LegionType;

    /// <summary>The damage bonus that the selected legion has when it attacks this legion.</summary>
    public Label Edge;
    public Node GlowEffectRedObj;
    public Node GlowEffectBlueObj;

    public LegionControllerBase Legion { get; private set; }

    public bool IsOwn => Legion.IsOwn;

    public Vector2 Place => Node.LocalPosition.AsVector2();

    /// <summary>Whether the player has given the legion a route since the map was opened.</summary>
    public bool HasOrders { get; set; }

    public void Init(LegionControllerBase legion, Vector2 place)
    {
        Legion = legion;
        HasOrders = false;
        Node.LocalPosition = new Vector3(place, 0);
        LegionHealthForeground.SpriteName = $"{legion.CampName}IconFrame";
        Camp.Color = IsOwn ? own : enemy;
        LegionHealthForeground.FillAmount = Camp.FillAmount = legion.TotalHealth / (legion.Hero.MaxHp + legion.MaxSoldiersHealth);
        LegionTypeBackground.SpriteName = $"{legion.CampName}LegionTypeBackground";
        LegionType.SpriteName = Const.GetSoldierTypeName(legion.SoldiersOfLegion);
        HeroHealthBar.Value = legion.Hero.Hp / legion.Hero.MaxHp;
        Icon.Texture = ResourceManager.getHeroIconByPaintId(legion.HeroData.BaseHeroData.PaintID);
    }

    public void Glow(bool isGlowing, bool isRed)
    {
        GlowEffectRedObj.Active = isGlowing && isRed;
        GlowEffectBlueObj.Active = isGlowing && !isRed;
    }
}
