using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>A building in the picture of the camp: its name and marks, the progress of its upgrade, and the click that selects it.</summary>
public sealed class CampBuilding : CampPiece
{
    private const float EffectScale = 1.5f;

    public CampType Kind;

    private CampUILevelUpInfo? badge;
    private Node? effect;
    private int shownLevel = -1;

    public CampNamePlate Plate => field ??= Node.Get<CampNamePlate>()!;

    private House House => new(Kind);

    public void Show(bool hasBuilder)
    {
        var house = House;
        if (house.State == null)
            return;
        if (shownLevel != house.Level)
        {
            shownLevel = house.Level;
            Plate.Write(house.Row == null ? house.Name : $"{house.Name} [FFD141]{Wording.Level(shownLevel)}[-]");
        }

        Plate.Mark(Store.Of(Kind)?.IsFullOutputFree == true, hasBuilder && !house.IsRising && house.Next != null && house.IsReady);
        if (house.IsRising && badge == null)
            BeginWork();
        else if (!house.IsRising && badge != null)
            EndWork();
    }

    protected override void OnWake()
    {
        if (Kind > CampType.IronCamp)
        {
            // This building has no actions.
            Node.Get<HitArea>()!.Enabled = false;
            return;
        }

        // Find the camp's page now, while the building is still part of it. The tutorial may later move the building to the tutorial's own page.
        var page = Page;
        Events.Of(Node).Click.Set(() => Select(page));
        Events.Of(Plate.Hint).Click.Set(OnClickLevelUpHint);
    }

    private void Select(CampUI page)
    {
        if (page.Buttons.SelectedBuilding != Kind)
            page.Buttons.Select(Kind);
    }

    private void OnClickLevelUpHint() => MenuManager.Instance.showPage(Const.Menu.PAGE_CAMP_LEVEL_UP, Kind);

    private void BeginWork()
    {
        badge = Page.LevelUpInfoTemplate.Node.Clone(Node).Get<CampUILevelUpInfo>()!;
        badge.Node.Active = true;
        badge.Init(Kind);
        Audio.Play(Const.SoundEffect.CAMP_BUILDING_LEVEL_UP);
    }

    private void EndWork()
    {
        NetHelper.reqCampState();
        badge!.Node.DestroyNow();
        badge = null;

        // Only close the action bar if it shows this building. The player may have selected another one during the upgrade.
        if (Page.Buttons.SelectedBuilding == Kind)
            Page.Buttons.HideButtons();
        effect.Alive()?.DestroyNow();
        var place = Store.Of(Kind) is { IsInValley: true } && !Node.ActiveInTree ? Page.ResourceBtn.Node : Node;
        if (place.ActiveInTree && WorldUISfxHelper.CreateUISfx(WorldUISfxHelper.UI_SFX_CAMP_LEVEL_UP, place, null, ref effect) is { } made)
            made.Node.LocalScale *= EffectScale;
        Page.TellGuide(Guide.EVENT_CAMP_LEVEL_UP_SFX_CALLBACK);
    }
}
