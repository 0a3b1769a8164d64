using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Ui;

/// <summary>
/// Shows something that the player can own, such as an item, a hero or a currency. A tap opens the details. If the player has less than needed, a tap
/// shows where to get more. Some pages turn off these taps.
/// </summary>
public partial class PropItemBox : AwardBox
{
    private const int NoCost = -1;
    private const int GuildContribution = 100004;
    private const float StampScale = 3;
    private const float StampSeconds = 0.2f;

    /// <summary>Size of a hero's portrait as a fraction of the frame. Other pictures use <see cref="ItemIcon"/>.</summary>
    private const float HeroIcon = 0.94f;
    private const float ItemIcon = 0.71f;

    /// <summary>Number that selects the frame for gifts. For most other items, the number of stars selects the frame.</summary>
    private const int GiftFrame = 10;
    private const int InvitationFrame = 15;

    private static readonly Color defaultName = Color.Parse("362618");

    public Label? Number;
    public Label? ExpNumber;
    public Node? ActiveTag;
    public Node? ExclusiveTag;
    public Label? Type;
    public Label? Desc;
    public Label? Level;
    public Label? Use;
    public Node? Random;

    private bool offersPurchase = true;
    private AwardItemType type;

    public int ItemID { get; private set; }

    /// <summary>The displayed amount, for example how many of an item the player owns or wins.</summary>
    public int AllNumber { get; private set; }

    /// <summary>The amount that the player needs, or -1 if none is needed.</summary>
    public int CostNum { get; private set; } = NoCost;

    /// <summary>Whether this is one of several possible awards, of which the player wins only some. The box then doesn't display a number.</summary>
    public bool IsRandom { get; private set; }

    /// <summary>The stack of experience books that the box displays; null if it displays something else.</summary>
    public LocalPropData? CurrentBookExp { get; private set; }

    /// <summary>
    /// Shows a stack of experience books, and how much experience a book gives. If the box already displays the same kind of book, only the number is
    /// updated.
    /// </summary>
    public void Init(LocalPropData bookExp, bool varisChangeNameColor)
    {
        var book = bookExp.BasePropData;
        var isSame = CurrentBookExp?.BasePropData.ID == bookExp.BasePropData.ID;
        CurrentBookExp = bookExp;
        Number?.Text = $"{bookExp.Number}";
        Number?.Node.Active = true;
        if (isSame)
            return;
        Name?.Text = Util.GetItemName(Util._T(book.Name));
        if (varisChangeNameColor)
            Name?.Color = Const.GetItemNameColorByStar(book.Star);
        SetLook(Const.GetItemFrameSpriteNameByStar(book.Star), book.Star);
        ExpNumber?.Text = book.ExtraValue >= 1 ? Wording.Gain(Util._T("LOC_UI_COMMON_EXP"), 0, book.ExtraValue) : "";
        LoadIcon(book);
        setIconSize(IsHero: false);
    }

    public void InitAward(
        AwardItemType varType, int varNum, int varID, int level = 0, int crit = 1, string? nameC = null,
        bool isOpenGetWay = true, int numCost = NoCost, bool isShowDetailBuyButton = true, bool isRandom = false)
    {
        IsRandom = isRandom;
        Init(varType, varNum, varID, level, crit, isShowDefaultColor: false, nameC, isOpenGetWay, numCost, isClassId: false, isShowDetailBuyButton);
    }

    public virtual void Init(
        AwardItemType varType, int varNum, int varID, int level, int crit, bool isShowDefaultColor, string? nameC,
        bool isOpenGetWay, int numCost, bool isClassId, bool isShowDetailBuyButton)
    {
        offersPurchase = isShowDetailBuyButton;
        if (isOpenGetWay)
            Events.Of(this).Click.Set(ShowDetails);
        ExpNumber?.Text = "";
        Random?.Active = IsRandom;
        type = varType;
        AllNumber = varNum;
        CostNum = numCost;
        ItemID = varID;
        CurrentBookExp = null;
        var thing = new ThingFacts(varType, varID, isClassId);
        if (thing.Card is { } hero)
            InitHero(hero, varNum, level, numCost);
        else if (thing.Item is { } item)
            InitItem(item, varNum, numCost, isExclusive: false);
        else if (thing.Person is { } person && varType == AwardItemType.HERO)
            InitHero(person, varNum, level, numCost);
        else if (thing.Person is { } character)
            InitFriendAndSoul(character, varType, varNum, numCost);
        else if (thing.IsCommon)
            InitCommon(varType, varNum, varID, crit, numCost);
        if (varType == AwardItemType.HERO_PATCH)
            Name?.Text += Util._T("LOC_UI_SKILL_CANZHANG_NAME");

        SetNameColor(isShowDefaultColor, nameC);
    }

    public void InitHero(HeroHeroData varData, int varNum, int level, int numCost) =>
        InitHero(varData.ID, varData.Class, varData.Name1, varData.Desc, varData.Star, varNum, level, numCost);

    public void InitHero(HeroHeroClassData varData, int varNum, int level, int numCost) =>
        InitHero(varData.ID, varData.ID, varData.Name1, varData.Desc, varData.Star, varNum, level, numCost);

    public void InitItem(ItemPropData varData, int varNum, int numCost, bool isExclusive)
    {
        ItemID = varData.ID;
        type = AwardItemType.ITEM;
        AllNumber = varNum;
        CostNum = numCost;
        Crit?.Node.Active = false;
        SetStarName(varData.Name, varData.Star);
        setNumber(varNum, isShow: true, numCost);
        SetLook(Const.GetItemFrameSpriteNameByStar(FrameOf(varData)), varData.Star);
        SetArms(null);
        Describe(Util._T("LOC_UI_PROPITEMBOX_TYPE_PROP"), varData.Desc, level: "");
        SetIcon(ResourceManager.getItemIcon((uint)varData.ID));
        setIconSize(IsHero: false);
        ExclusiveTag?.Active = isExclusive;
    }

    /// <summary>
    /// Displays the number of pieces. If the player needs a certain number of them, displays "owned/needed", such as "5/8". The owned number is red
    /// if the player doesn't have enough.
    /// </summary>
    /// <param name="numCost">Number of pieces that the player needs; -1 to display only <paramref name="Num"/>.</param>
    public void setNumber(int Num, bool isShow, int numCost)
    {
        if (Number is not { } label)
            return;
        var isSeen = isShow && !IsRandom && (numCost != NoCost || Num > 0);
        label.Node.Active = isSeen;
        if (numCost != NoCost)
            label.Text = Verdict.Stock(Num, numCost);
        else
            label.Text = isSeen ? Util.GetNumber(Num) : "";
    }

    public void setIconSize(bool IsHero) => Icon?.Size = new Vector2(((Frame ?? Background)?.Width ?? Icon.Width) * (IsHero ? HeroIcon : ItemIcon));

    /// <summary>Marks the box as an extra award, which the player gets in addition to the usual one.</summary>
    public void SetIsExt()
    {
        ActiveTag?.Active = true;
        SetLook(Const.GetItemFrameSpriteNameByStar(ExtraFrame), ExtraGround);
    }

    private static int FrameOf(ItemPropData item) => item.Type switch
    {
        ItemType.ITEM_GIFT => GiftFrame,
        ItemType.ITEM_BANQUET_INVITATION => InvitationFrame,
        _ => item.Star,
    };

    private void InitHero(int id, int classId, string name, string desc, int star, int num, int level, int numCost)
    {
        ItemID = id;
        type = AwardItemType.HERO;
        AllNumber = num;
        CostNum = numCost;
        Crit?.Node.Active = false;
        SetStarName(name, star);
        if (num > 1)
            Name?.Text += $" x{num}";
        setNumber(num, isShow: false, numCost);
        SetLook(Const.GetHeroFrameByClass(classId), 1);
        LegionType?.SpriteName = Const.GetHeroTypeIconByClass(classId);
        Describe(Util._T("LOC_UI_PROPITEMBOX_TYPE_HERO"), desc, $"{level}");
        SetHeroIcon(classId);
        setIconSize(IsHero: true);
    }

    private void InitFriendAndSoul(HeroHeroClassData character, AwardItemType varType, int num, int numCost)
    {
        var isSoul = varType == AwardItemType.GENERALSOUL;
        Crit?.Node.Active = false;
        var kind = Util._T(isSoul ? "LOC_UI_HEROLIST_TAB_LEFT_2" : "LOC_UI_HEROLIST_TAB_LEFT_3");
        SetName(Util.GetItemName(Util._T(character.Name1)) + kind, Color.White);
        setNumber(num, isShow: true, numCost);
        SetLook(varType switch
        {
            AwardItemType.FRIENDSHIP => Const.GetFriendShipFrame(character.ID),
            AwardItemType.GENERALSOUL => Const.GetGeneralSoulFrame(character.ID),
            _ => Const.GetHeroPatchFrame(character.ID),
        }, 1);
        SetArms(null);
        Describe("", character.Desc, level: "");
        SetHeroIcon(character.ID);
        setIconSize(IsHero: true);
    }

    private void InitCommon(AwardItemType varType, int num, int id, int crit, int numCost)
    {
        var isContribution = varType == AwardItemType.USER_ATTR && id == GuildContribution;
        var name = isContribution ? Util._T("LOC_UI_COMMON_CONTRIBUTION") : Util.GetItemName(Util.getCommmonItemName(varType, id));
        SetName(name, Color.White);
        setNumber(num, isShow: true, numCost);
        SetLook(Const.GetItemFrameSpriteNameByStar(1), 1);
        SetArms(null);
        Describe(name, "", level: "");
        SetIcon(isContribution ? ResourceManager.getTexture("UI_Prop/legionContribution") : ResourceManager.getAwardItemIcon((int)varType, id));
        setIconSize(IsHero: false);
        ShowCrit(crit);
    }

    private void ShowCrit(int crit)
    {
        if (Crit is not { } stamp)
            return;
        stamp.Node.Active = crit != 1;
        stamp.Node.LocalScale = new Vector3(StampScale);
        if (crit is not (2 or 4))
            return;
        stamp.SpriteName = $"Crit{crit}";
        Tween.Scale(stamp.Node, Vector3.One, StampSeconds);
    }

    /// <summary>Sets the color of the name.</summary>
    /// <param name="isShowDefaultColor">Only used if <paramref name="mark"/> is null. True sets the dark default color, false keeps the current
    /// color.</param>
    /// <param name="mark">Color code for the name, such as "[FFFFFF]". Null if there is none.</param>
    private void SetNameColor(bool isShowDefaultColor, string? mark)
    {
        if (mark != null)
            SetName($"{mark}{Name?.Text}[-]", Color.White);
        else if (isShowDefaultColor)
            Name?.Color = defaultName;
    }

    private void Describe(string kind, string desc, string level)
    {
        Type?.Text = kind;
        Desc?.Text = desc.Length > 0 ? Util._T(desc) : "";
        Level?.Text = level;
        Use?.Text = "";
    }

    private void ShowDetails()
    {
        if (!Node.ActiveInTree)
            return;
        if (ItemPropTable.Instance.findById(ItemID) is { Type: ItemType.ITEM_SELECT_HERO_TICKET } ticket)
        {
            MenuManager.Instance.showPage(PAGE_RANDOM_AWARD_UI, ItemSources.HeroesOf(ticket));
            return;
        }

        if (CostNum != NoCost && AllNumber < CostNum)
        {
            // Currencies and resources are found by their type, because they all have the id 0. Items are found by their id.
            var source = ItemSources.RowOf(type, ItemID) ?? SourceSourceTable.Instance.find(row => row.ID == ItemID);
            MenuHelper.ShowGetWayMessageBoxUI(source?.ID ?? ItemID, source?.Type ?? SourceItemType.ITEM, varType: type);
            return;
        }

        MenuHelper.ShowPropDetailPage(ItemID, type, offersPurchase);
    }
}
