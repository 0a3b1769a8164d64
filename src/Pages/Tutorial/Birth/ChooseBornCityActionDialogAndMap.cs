using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Tutorial;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// One of several versions of the step in which new players choose their country. This version shows an introduction, then a map with information
/// about each capital, and finally a welcome.
/// </summary>
public sealed class ChooseBornCityActionDialogAndMap : BornCityMapStep
{
    /// <summary>
    /// X position of the selected country while the page describes the country's capital. The map moves sideways to bring the country to this
    /// position, so that the country is to the left of the description.
    /// </summary>
    private const float BesideCity = -490;

    private const float SlideSeconds = 0.35f;

    /// <summary>Contains the map and everything that is drawn on it. Moves to the side while a capital is described.</summary>
    public Node Lands;

    public Node Title;
    public Node ForceAward;
    public Label ForceAwardNum;
    public Grid CityGrid;
    public ChooseBornCityMapCityInfo CityInfo;
    public Node Selected;
    public ChooseBornCityMapCity[] Cities;

    private int wish;

    /// <summary>Key of the welcome text. <see cref="EndPaint"/> is the picture of the speaker.</summary>
    public string EndDialog { get; set; } = "";

    public string EndPaint { get; set; } = "";

    public override void Init(TutorialControllerBase controller)
    {
        base.Init(controller);
        Events.Of(CityInfo.PageCollider).Click.Set(ShowMap);
        CityInfo.ConfirmButton.Click.Set(() => wish = CityInfo.CityId);
        foreach (var row in Cities)
            Events.Of(row.Background).Click.Set(() => ChooseCity(row));
    }

    protected override void ShowFavoured()
    {
        ForceAward.Active = AwardForce > 0;
        if (ForceAward.Active)
            Controller.DialogObject.StayClearOf(ForceAward.GetInChildren<Widget>());
        ForceAwardNum.Text = Util.Fill("LOC_GUIDE_BORN_AWARD", Util._T(ForceForceTable.Instance.findById(AwardForce)?.Name ?? ""), AwardNumber);
    }

    protected override IEnumerator<Wait> Guide()
    {
        yield return Said();
        if (Player.ForceId == 0)
        {
            yield return Wait.For(ChooseHome());
            ShowMap();
            yield return Wait.For(PlayAward());
        }

        LookHome();
        Dialog = [EndDialog];
        Paint = [EndPaint];
        yield return Speak();
        yield return Wait.For(AwaitLand());
    }

    protected override void Select(ForceForceData force)
    {
        Title.Active = false;
        Slide(BesideCity - Chosen!.Node.LocalPosition.X);
        int[] homes = [force.Capital];
        foreach (var (place, row) in Cities.Index())
        {
            row.Node.Active = place < homes.Length;
            if (place >= homes.Length || WorldCityCityTable.Instance.findById(homes[place]) is not { } city)
                continue;
            row.initCityInfo(city);
            WorldData.Instance.GetCity(city.ID, row.UpdateCityInfo);
        }

        NetHelper.reqCityInfo([.. homes]);
        CityGrid.Reposition();
        ShowCity(Cities[0]);
    }

    private void ShowMap()
    {
        CityObject.Active = false;
        Title.Active = true;
        Slide(0);
    }

    private void Slide(float x)
    {
        Tween.StopAll(Lands);
        Tween.Move(Lands, new Vector3(x, 0, 0), SlideSeconds, local: true).Ease(Easing.OutQuad);
    }

    private IEnumerator<Wait> ChooseHome()
    {
        do
        {
            wish = 0;
            var canChoose = false;
            LetChoose(true);
            yield return Wait.Until(() => wish != 0);
            yield return Wait.For(Examine(wish, found => canChoose = found));
            if (!canChoose)
            {
                ShowError();
                continue;
            }

            LetChoose(false);
            yield return Wait.For(Settle(wish));
        }
        while (Player.ForceId == 0);
    }

    private void ChooseCity(ChooseBornCityMapCity row)
    {
        if (row.CityId != CityInfo.CityId)
            ShowCity(row);
    }

    private void ShowCity(ChooseBornCityMapCity row)
    {
        if (WorldCityCityTable.Instance.findById(row.CityId) is not { } city)
            return;
        CityInfo.Show(city);
        Selected.Position = row.Node.Position;
    }
}
