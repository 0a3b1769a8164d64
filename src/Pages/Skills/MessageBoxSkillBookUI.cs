using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Skills;

/// <summary>Asks the player to confirm that a hero forgets a skill. Shows the price, and the items that the player gets back.</summary>
public sealed class MessageBoxSkillBookUI : PopupPage
{
    public Node CloseButton;
    public Node ColliderObject;
    public Button OKBtn;
    public Node NoBtn;
    public Label Title;
    public Label Cost;
    public Grid AwardRoot;
    public PropItemBox Template;

    private readonly List<PropItemBox> boxes = [];

    private MenuHelper.MessageBoxDataSkill Question => InitialData as MenuHelper.MessageBoxDataSkill ?? new();

    protected override void _init_()
    {
        LeaveBy(CloseButton, ColliderObject, NoBtn);
        OKBtn.Click.Set(() =>
        {
            Question.Callback?.Invoke();
            Leave();
        });
    }

    protected override void _prepare_()
    {
        Title.Text = Question.title;
        Cost.Text = $"{Question.costNumber}";
        boxes.ShowCopies(Question.items, Template, AwardRoot, static (box, item) => box.InitAward(item.Type, item.Number, item.Id, isOpenGetWay: false));
    }
}
