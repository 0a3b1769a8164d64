using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Court;

/// <summary>One rank in the row of all ranks.</summary>
public sealed class RankStep : UIButtonName
{
    public Sprite Light;
    public Sprite Dark;

    /// <summary>The line that connects this rank with the next one.</summary>
    public Sprite Line;

    public void Show(int level)
    {
        var reached = Player.RankId;
        Light.SpriteName = $"Title_Light_{level}";
        Dark.SpriteName = $"Title_Dark_{level}";
        Light.Node.Active = level <= reached;
        InitName(Util.sGetRankName((uint)level));
        Line.Node.Active = level < CityCityHallTitleRankPanel.MAX_RANK_NUM;
        Line.SpriteName = level < reached ? "Title_SliderBg" : "HeroList_SliderBottom";
    }
}
