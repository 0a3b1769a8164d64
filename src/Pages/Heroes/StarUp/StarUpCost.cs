using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>A material needed for a star-up, with the amount that the player has. A click shows its details.</summary>
public sealed class StarUpCost : Component
{
    public Image CostTexture;
    public Sprite Ground;
    public Sprite Edge;
    public Label CostName;
    public Label CostNumber;

    public static string Count(int held, int needed) => $"({Verdict.Stock(held, needed)})";

    /// <param name="item">The material; null hides this slot.</param>
    public void Show(ItemPropData? item, int needed)
    {
        Node.Active = item != null;
        if (item == null)
            return;
        CostTexture.Texture = ResourceManager.getItemIcon((uint)item.ID);
        Ground.SpriteName = Const.GetItemBgNameByStar(item.Star);
        Edge.SpriteName = Const.GetItemFrameSpriteNameByStar(item.Star);
        CostName.Text = Util._T(item.Name);
        CostNumber.Text = Count(Player.GetStarUpMaterialNumber(item.ID), needed);
        Events.Of(this).Click.Set(() => MenuHelper.ShowPropDetailPage(item.ID, AwardItemType.ITEM));
    }
}
