/*
 * Opens and closes a book list with one animation, played forwards by Show and in reverse by Hide.
 * A tap only remembers the slot and frames it; the confirm button passes it to Callback. While
 * isMoving is set, Show and Hide are ignored.
 */
using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.Ui;

namespace Hufu.Pages.Skills;

/// <summary>A list that opens on top of the page. It contains the player's books for one skill, and the player selects one of them.</summary>
public sealed class SkillUpBookList : Component
{
    private const string Clip = "book_list_in";

    public Node Background;
    public BookSlots Slots;
    public Node SelectedFrame;
    public Button ConfirmButton;

    private SkillBookItem? selected;
    private bool isMoving;

    public Action<SkillBookItem>? Callback { get; set; }

    public void Show(int skillId)
    {
        if (isMoving)
            return;
        Node.Active = true;
        SelectedFrame.Active = false;
        selected = null;
        Slots.Show(skillId, slot =>
        {
            selected = slot;
            SelectedFrame.Active = true;
            SelectedFrame.Position = slot.Node.Position;
        });
        // Must follow Slots.Show, because it reads the empty hint for this skill.
        ConfirmButton.Node.Active = !Slots.EmptyHint.Active;
        Move(isIn: true);
    }

    public void Hide()
    {
        if (!isMoving)
            Move(isIn: false);
    }

    protected override void OnWake()
    {
        Events.Of(Background).Click.Set(Hide);
        ConfirmButton.Click.Set(() =>
        {
            // Confirming without a selection just closes the list.
            if (selected != null)
                Callback?.Invoke(selected);
            Hide();
        });
    }

    /// <summary>
    /// If the node is disabled in mid-animation, a flag left set would block every later Show and
    /// Hide.
    /// </summary>
    protected override void OnDisable() => isMoving = false;

    private void Move(bool isIn) => isMoving = UIAnimationController.Get(Node).play(Clip, () =>
    {
        isMoving = false;
        Node.Active = isIn;
    }, isReverse: !isIn);
}
