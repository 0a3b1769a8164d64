using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Court;

/// <summary>The benefits of an office: its effects, the number of quests allowed at the same time, and the daily salary.</summary>
public sealed class OfficeBenefits : Component
{
    public Label Quests;
    public Grid EffectRoot;
    public Label EffectTemplete;
    public Grid BonusGrid;
    public PropItemBox PropItemTemplete;

    private readonly List<Label> lines = [];
    private readonly List<PropItemBox> boxes = [];

    /// <summary>At most this many items of the salary are shown.</summary>
    public int Room { get; set; }

    public void Show(TitleTitleData? office)
    {
        Quests.Text = office == null ? "" : Util.Fill("LOC_OFFICE_QUESTS", office.NumGetQuest);
        var effects = OfficeTexts.Effects(office);
        lines.ShowCopies(effects, EffectTemplete, EffectRoot, static (line, text) => line.Text = text);

        var salary = Util.sGetCommonAwardData(office?.AwardID ?? 0).Take(Room).ToList();
        boxes.ShowCopies(salary, PropItemTemplete, BonusGrid, static (box, thing) => box.InitAward(thing.Type, thing.Number, thing.Id, level: 1, isOpenGetWay: false));
    }
}
