using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Recruiting;

/// <summary>One seat of a banquet in preparation: for the guest of honor, for an invited guest, or for a random one.</summary>
public sealed class BanquetPrepareGuest : Component
{
    public Node Info;
    public Node Add;
    public Sprite Background;
    public Image GuestIcon;
    public Sprite SoldierTypeSprite;
    public Sprite EmptySign;
    public Node TitleSprite;
    public Label NameLabel;
    public Node DeleteButton;

    public enum GuestType
    {
        GUEST_EMPTY,
        GUEST_HERO,
        GUEST_INVITATION,
    }

    public GuestType CurrentType { get; private set; }

    /// <summary>The player can only invite guests with up to this many stars to this seat.</summary>
    public int Star { get; private set; }

    /// <summary>Id of the invitation placed on the seat.</summary>
    public long Uid { get; private set; }

    public void InitEmpty(int star)
    {
        CurrentType = GuestType.GUEST_EMPTY;
        Star = star;
        Uid = 0;
        NameLabel.Text = star > 0 ? Util.Fill("LOC_BANQUET_INVITE", star) : Util._T("LOC_BANQUET_ANY_GUEST");
        EmptySign.SpriteName = star > 0 ? "Envelope" : "Unknown";
        SetShow(false);
    }

    public void InitHero(HeroHeroData row) => Seat(GuestType.GUEST_HERO, row);

    public void InitInvitation(long uid)
    {
        if (BanquetPrepareInvitation.GuestOf(uid) is not { } hero)
            return;
        Uid = uid;
        Seat(GuestType.GUEST_INVITATION, hero);
    }

    public void SetShow(bool isTaken)
    {
        Info.Active = isTaken;
        Add.Active = !isTaken;
    }

    protected override void OnWake() => Events.Of(DeleteButton).Click.Set(() => InitEmpty(Star));

    private void Seat(GuestType type, HeroHeroData hero)
    {
        CurrentType = type;
        TitleSprite.Active = type == GuestType.GUEST_HERO;
        DeleteButton.Active = type == GuestType.GUEST_INVITATION;
        GuestIcon.Texture = ResourceManager.getHeroIconByPaintId(hero.PaintID);
        Background.SpriteName = Const.GetItemBgNameByStar(hero.Star);
        SoldierTypeSprite.SpriteName = Const.GetHeroTypeIconByClass(hero.Class);
        NameLabel.Text = Util._T(hero.Name1);
        SetShow(true);
    }
}
