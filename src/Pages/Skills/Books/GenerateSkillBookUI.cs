/*
 * Moves blank books between the rows in Props and the slots in Costs, previews what the hero could
 * write with them, and sends the choice to the server. A click on a row takes one blank from its
 * stack into a free slot, and a click on a slot puts it back. Both then call UpdateResults, which
 * reads the slots anew. The UID of the stack links a slot to its row and also identifies the
 * blanks in the request.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Skills;

/// <summary>Lets a hero write their skills into blank books. The page works on copies of the item stacks until the player confirms.</summary>
public sealed class GenerateSkillBookUI : PopupPage
{
    public Node CloseButton;
    public HeroCard Card;
    public Label HeroAttack;
    public Label HeroHealth;
    public Label HeroSoldiers;
    public HeroInfoSkillButton[] Skills;
    public PropListProp[] Props;

    /// <summary>Slots for the selected blank books. Each holds one book from a stack in <see cref="Props"/> or is empty.</summary>
    public SkillBookItem[] Costs;

    public GenerateSkillBookResult[] Results;
    public Button GenerateButton;

    /// <summary>
    /// Null if the page was opened without the UID of a hero the player has; choosing blanks and
    /// generating then do nothing.
    /// </summary>
    private LocalHeroData? hero;

    /// <summary>
    /// Built from the slots on each read, with empty slots left out, so the slots are the only
    /// record of the choice.
    /// </summary>
    private List<LocalPropData> Chosen => [.. Costs.Select(static slot => slot.CurrentBookSkill).OfType<LocalPropData>()];

    protected override void _init_()
    {
        LeaveBy(CloseButton);
        GenerateButton.Click.Set(OnClickGenerateButton);
        foreach (var row in Props)
            Events.Of(row).Click.Set(() => OnClickProp(row));
        foreach (var slot in Costs)
            Events.Of(slot).Click.Set(() => OnClickCost(slot));
    }

    protected override void _prepare_()
    {
        hero = InitialData is long uid ? Player.GetHeroByUid(uid) : null;
        if (InitialData == null)
            Log.Warning("Page GenerateSkillBookUI display without value initial data");
        Card.Node.Active = hero != null;
        if (hero != null)
            UpdateHero(hero);
        // Empties the slots before UpdateResults reads them, so that no choice remains from an
        // earlier display.
        foreach (var slot in Costs)
            slot.Init(null);
        UpdateResults();
    }

    protected override void Follow(Following on) => on.Show(ShowBlanks);

    /// <summary>Shows how many blank books of each type the player has, not counting those that are already selected.</summary>
    private void ShowBlanks()
    {
        var kinds = ItemPropTable.Instance.filter(static item => item.Type == ItemType.ITEM_EMPTY_BOOK_SKILL);
        foreach (var (i, row) in Props.Index())
        {
            row.Node.Active = i < kinds.Count;
            if (i >= kinds.Count)
                continue;
            // A clone, because OnClickProp and OnClickCost change Number, and the player's own
            // stack must keep its count until the server answers.
            var stack = Player.GetPropByid(kinds[i].ID)?.ShallowClone() ?? new LocalPropData { BasePropData = kinds[i] };
            // Keeps the choice intact when the rows are refreshed: with 5 blanks owned and 2 of
            // them in slots, the row shows 3. The limit of 0 applies if the stack has shrunk below
            // the number chosen.
            stack.Number = Math.Max(0, stack.Number - Chosen.Count(blank => blank.UID == stack.UID));
            row.InitBagPropData(stack);
        }
    }

    private void UpdateHero(LocalHeroData writer)
    {
        Card.Show(writer);
        HeroAttack.Text = $"{writer.ShownValue(FourPropertiesType.TYPE_ATTACK)}";
        HeroHealth.Text = $"{writer.ShownValue(FourPropertiesType.TYPE_HEALTH)}";
        HeroSoldiers.Text = $"{writer.ShownValue(FourPropertiesType.TYPE_SOLDIERS)}";
        foreach (var (i, slot) in Skills.Index())
        {
            if (i < writer.HeroSkills.Count)
                slot.SetSkillButton(writer.HeroSkills[i], writer, showLevel: true);
            else
                slot.Hide(writer);
        }
    }

    private void OnClickProp(PropListProp row)
    {
        // Needs a hero, a blank left in the row and an empty slot; the first empty slot is filled.
        if (hero == null || row.PropData is not { Number: > 0 } stack || Array.Find(Costs, static slot => slot.CurrentBookSkill == null) is not { } free)
            return;
        stack.Number--;
        row.UpdateNumber();
        free.Init(new LocalPropData { UID = stack.UID, BasePropData = stack.BasePropData, Number = 1 });
        UpdateResults();
    }

    private void OnClickCost(SkillBookItem slot)
    {
        if (slot.CurrentBookSkill is not { } blank)
            return;
        // Finds the row through the UID that OnClickProp copied into the blank.
        var row = Props.First(row => row.PropData?.UID == blank.UID);
        row.PropData!.Number++;
        row.UpdateNumber();
        slot.Init(null);
        UpdateResults();
    }

    private void UpdateResults()
    {
        // Without a hero the skill list is empty. Books beyond the number of Results are not
        // shown.
        var books = WritingOdds.Of(hero?.HeroSkills ?? [], Chosen.ConvertAll(static blank => blank.BasePropData.ExtraValue));
        foreach (var (i, result) in Results.Index())
        {
            result.Node.Active = i < books.Count;
            if (i < books.Count)
                result.Init(books[i].Book, books[i].IsCertain);
        }
    }

    private void OnClickGenerateButton()
    {
        if (hero == null)
            return;
        // Merges blanks of the same stack into one entry: slots with UIDs 7, 7 and 9 give 7 with
        // Num 2 and 9 with Num 1.
        var blanks = Chosen.CountBy(static blank => blank.UID).Select(static stack => new ItemInfo { Uid = (ulong)stack.Key, Num = (uint)stack.Value }).ToList();
        // Checked before the blanks, so a hero without skills gets this message even if no blank
        // is selected.
        if (hero.HeroSkills.Count == 0)
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_GENERATE_SKILL_BOOK_NO_SKILL"));
        }
        else if (blanks.Count == 0)
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_GENERATE_SKILL_BOOK_NO_EMPTY_BOOK"));
        }
        else
        {
            MenuManager.Instance.Ask<WriteSkillBookAck>(
                MessageId.ReqWriteSkillBook, new ReqWriteSkillBook { HeroId = (ulong)hero.UID, Items = { blanks } }, OnWriteSkillBookAck);
        }
    }

    private void OnWriteSkillBookAck(WriteSkillBookAck reply)
    {
        Leave();
        MenuManager.Instance.hidePage(Const.Menu.PAGE_HERO_INFO);
        var books = reply.Items.Select(static book => new AwardItem { Type = (uint)AwardItemType.ITEM, Id = book.Id, Num = book.Num });
        // An answer without items means that no book was written, so a message with the hero's
        // name replaces the award page. The hero is set here, because OnClickGenerateButton sends
        // nothing without one.
        if (reply.Items.Count > 0)
        {
            MenuHelper.ShowAwardPage(new Award { Items = { books } }, null);
        }
        else
        {
            MenuHelper.ShowMessageBoxPage(
                Util._T("LOC_UI_GENERATESKILLBOOKUI_VERY_REGRET") + HeroTexts.Name(hero!) + Util._T("LOC_UI_GENERATESKILLBOOKUI_NOT_ABLE_TO_LEAVE_WORD"));
        }
    }
}
