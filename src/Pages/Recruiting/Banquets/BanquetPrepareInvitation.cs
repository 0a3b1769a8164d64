using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Recruiting;

/// <summary>An invitation that the player owns.</summary>
public sealed class BanquetPrepareInvitation : Component
{
    public Image HeroIcon;
    public Sprite Background;
    public Label NameLabel;
    public Label Number;

    /// <summary>Id of the invitation; 0 if the slot is empty.</summary>
    public long InvitationUid { get; private set; }

    /// <summary>Returns the invited hero.</summary>
    /// <param name="uid">Id of the invitation.</param>
    public static HeroHeroData? GuestOf(long uid) =>
        Player.GetPropByUid(uid) is { } item ? HeroHeroTable.Instance.findById(item.BasePropData.ExtraID) : null;

    public void Init() => InvitationUid = 0;

    public void Init(LocalPropData item)
    {
        InvitationUid = item.UID;
        if (GuestOf(item.UID) is not { } hero)
            return;
        HeroIcon.Texture = ResourceManager.getHeroIconByPaintId(hero.PaintID);
        Background.SpriteName = Const.GetItemBgNameByStar(hero.Star);
        NameLabel.Text = Util._T(hero.Name1);
        Number.Text = $"{item.Number}/1";
    }
}
