using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Shows an item that gives a hero experience, and how many of these items the player has left. Plays an effect when the item is used.
/// </summary>
public sealed class HeroInfoUILevelUpItem : Component
{
    public Label ItemName;
    public Label ItemNumber;
    public Label ExpNumber;
    public Sprite ItemBackground;
    public Sprite ItemFrame;
    public Image ItemIcon;

    /// <summary>Shown if the player has none of this item left. A click then explains where to get more.</summary>
    public Node GetWaySpr;

    private Node? once;
    private Node? again;

    /// <summary>
    /// A copy of the player's stack of this item. When the player uses an item, the number in this copy is reduced at once, without waiting for the
    /// server.
    /// </summary>
    public LocalPropData CurrentBookExp { get; private set; }

    public void Init(ItemPropData item)
    {
        CurrentBookExp = Player.GetPropByid(item.ID)?.ShallowClone() ?? new LocalPropData { BasePropData = item };
        ItemName.Text = Util._T(item.Name);
        ItemName.Color = Const.GetItemNameColorByStar(item.Star);
        ExpNumber.Text = Wording.Gain(Util._T("LOC_UI_COMMON_EXP"), 0, item.ExtraValue);
        ItemBackground.SpriteName = Const.GetItemBgNameByStar(item.Star);
        ItemFrame.SpriteName = Const.GetItemFrameSpriteNameByStar(item.Star);
        ItemIcon.Texture = ResourceManager.getItemIcon((uint)item.ID);
        ShowNumber();
    }

    public void ShowNumber()
    {
        ItemNumber.Text = $"{CurrentBookExp.Number}";
        GetWaySpr.Active = ItemIcon.Gray = CurrentBookExp.Number < 1;
    }

    public void ShowWhereToGet() => MenuHelper.ShowGetWayMessageBoxUI(CurrentBookExp.BasePropData.ID, SourceItemType.ITEM, varType: AwardItemType.ITEM);

    public void Burst()
    {
        once?.Active = false;
        Play(WorldUISfxHelper.UI_SFX_HERO_LEVEL_UP_ONCE, ref once);
    }

    /// <summary>Starts or stops the effect that is shown while the player keeps pressing the item to use it repeatedly.</summary>
    public void SetBurning(bool isBurning)
    {
        if (isBurning)
            Play(WorldUISfxHelper.UI_SFX_HERO_LEVEL_UP_TIMES, ref again);
        else
            again?.Active = false;
    }

    /// <summary>
    /// Asks the server to use items on the hero. The hero's page shows the expected result before the server replies. If the server refuses, the page
    /// shows the hero's actual values again.
    /// </summary>
    /// <param name="refused">Called if the server refuses.</param>
    public void Spend(LocalHeroData hero, int number, Action refused)
    {
        var request = new ReqHeroUseItem { HeroId = (ulong)hero.UID, ItemId = { (ulong)CurrentBookExp.UID }, Num = { (uint)number } };
        this.Ask(MessageId.ReqHeroUseItem, request, static () => Audio.Play(HeroSounds.ItemUsed), _ =>
        {
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_HERO_INFO_UPDATE_LOCAL_HERO, new Const.HeroInfoLevelUpExp(isRefresh: true, -1));
            refused();
        });
    }

    protected override void OnDisable()
    {
        once?.Active = false;
        again?.Active = false;
    }

    private void Play(string effect, ref Node? made)
    {
        if (made == null)
            WorldUISfxHelper.CreateUISfx(effect, ItemIcon.Node, Node.GetInParents<Panel>(), ref made);
        made?.Active = true;
    }
}
