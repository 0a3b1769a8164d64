using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Court;

/// <summary>The panel for a lesson that improves one of a hero's five attributes.</summary>
public sealed class CityMansionLearnProperty : LessonPanel
{
    /// <summary>
    /// How each attribute is shown, in the order of <see cref="HeroTrait.All"/>. <c>Corner</c> is the direction of the attribute's corner in the
    /// chart, in degrees.
    /// </summary>
    private static readonly (string Sprite, string Name, float Corner)[] looks =
    [
        ("HeroStrengthSelect", "LOC_UI_FONT_SANS_GENERALS_STRENGTH", 0),
        ("HeroLeadershipSelect", "LOC_UI_FONT_SANS_GENERALS_LEADERSHIP", 73),
        ("HeroWisdomSelect", "LOC_UI_FONT_SANS_GENERALS_WISDOM", 288),
        ("HeroCharmSelect", "LOC_UI_FONT_SANS_GENERALS_CHARM", 145),
        ("HeroLuckSelect", "LOC_UI_FONT_SANS_GENERALS_LUCK", 215),
    ];

    public Sprite PropertyName;
    public Label PropertyLabel;
    public RadarChart RadarChart;

    /// <summary>Highlights the taught attribute in the radar chart. Only visible while the progress bar fills.</summary>
    public Node EffectWuWeiObj;

    private int place;

    public void Show(HeroPropertyType property)
    {
        place = (int)property - 1;
        Node.Active = true;
    }

    protected override Lesson Reckon() => Lesson.InProperty(Page.Host, Page.Student!, place);

    protected override void ShowSubject()
    {
        PropertyName.SpriteName = looks[place].Sprite;
        PropertyLabel.Text = Util._T(looks[place].Name);
        RadarChart.Show(Page.Student!);
        EffectWuWeiObj.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(looks[place].Corner));
    }

    protected override void ShowFilling(bool isFilling) => base.ShowFilling(EffectWuWeiObj.Active = isFilling);

    protected override void Request() => this.Ask(
        done => NetHelper.ReqStudyProperty(Page.Host.Class, Page.Student!.UID, (HeroPropertyType)(place + 1), done),
        (StudyPropertyAck reply) => Learnt(reply.IsCrit, reply.IsInsight),
        _ => Refused());
}
