using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>
/// The portrait of one of the heroes who must be in the same team to activate a fate. If the hero isn't in the team, the portrait is gray and a
/// ribbon gives the reason.
/// </summary>
public sealed class HeroInfoFateTemplete : Component
{
    public Image Paint;
    public Sprite Frame;
    public Sprite Background;
    public Label? Name;
    public Sprite Shadow;
    public Label ShadowLabel;

    private bool isPresent;

    public HeroHeroClassData Character { get; private set; }

    /// <summary>Shows a hero. The portrait is gray if the hero isn't in the given team.</summary>
    /// <param name="kind">Kind of the team.</param>
    /// <param name="index">Index of the team among the teams of this kind.</param>
    public void Show(HeroHeroClassData character, FateTeamType kind, int index) =>
        Show(character, EffectData.Instance.getDataByHeroIdIndex(kind, [character.ID]).Exists(place => place.teamIndex == index));

    public void Show(HeroHeroClassData character, bool isTeamIn)
    {
        Character = character;
        isPresent = isTeamIn;
        Name?.Text = Util._T(character.Name1);
        Frame.SpriteName = Const.GetHeroFrameByClass(character.ID);
        Background.SpriteName = Const.GetItemBgNameByStar(character.Star);
        Paint.Texture = ResourceManager.getHeroIconByClass(character.ID);
        Paint.Gray = Background.Gray = Shadow.Node.Active = !isTeamIn;
        var isOwned = Player.IsGetHeroByClass(character.ID) != null;
        Shadow.SpriteName = isOwned ? "CityBuildingButtonBelt" : "FateHeroTipBg";
        ShadowLabel.Text = Util._T(isOwned ? "LOC_UI_FONT_FATE_NO_TEAM" : "LOC_UI_FONT_FATE_NO_GET");
    }

    /// <summary>Handles a tap on a hero that the fate requires. Shows where to get the hero if the player doesn't own them.</summary>
    /// <param name="bringIn">Called if the player owns the hero but hasn't added them to the team.</param>
    public void Seek(Action<LocalHeroData> bringIn)
    {
        if (Character.PaintID < 1)
            Tip.Say("LOC_UI_FONT_FATE_NO_SERVING_HERO");
        else if (isPresent)
            Tip.Say("LOC_UI_FONT_FATE_HASED_TEAM_IN");
        else if (Player.IsGetHeroByClass(Character.ID) is { } hero)
            bringIn(hero);
        else
            MenuHelper.ShowGetWayMessageBoxUI(Character.ID, SourceItemType.HERO, varType: AwardItemType.HERO);
    }
}
