/*
 * Fills a small note from a rank's table row on each Show and hides it on a click on
 * ColliderObject; the popup about a privilege opens this note and hides it together with itself.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Court;

/// <summary>A note about what a rank adds to the player's attributes.</summary>
public sealed class CityCityHallTitleRankBonusTitle : Component
{
    public Sprite Title;
    public Label Content;
    public Node ColliderObject;

    public void Show(TitleRankData rank)
    {
        Node.Active = true;
        Title.SpriteName = rank.RankNameSprite;
        Content.Text = Util._T(rank.BonusPropertyDesc);
    }

    public void Hide() => Node.Active = false;

    protected override void OnWake() => Events.Of(ColliderObject).Click.Set(Hide);
}
