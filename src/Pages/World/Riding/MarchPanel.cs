/*
 * Switches a ride display between its moving and stopped looks and animates the dots after the
 * moving text. The owner sets the buttons' actions and calls SetUIState; OnUpdate then advances
 * the dots from the counter and timer that SetUIState resets.
 */
using Hufu.Engine;

namespace Hufu.Pages.World;

/// <summary>Shows whether the player's figure is riding or has stopped. A button stops the ride or continues it.</summary>
public sealed class MarchPanel : Component
{
    private const float DotSeconds = 0.5f;

    private static readonly string[] dots = ["", ".", "..", "...", "....", "....."];

    public Label MoveInfo;
    public Label Ellipsis;
    public Label PauseInfo;
    public Label Target;
    public Button PauseButton;
    public Button ResumeButton;

    private int shownDots;
    private float sinceDot;

    public void SetUIState(bool isMoving)
    {
        PauseButton.Node.Active = MoveInfo.Node.Active = Ellipsis.Node.Active = isMoving;
        ResumeButton.Node.Active = PauseInfo.Node.Active = !isMoving;
        if (isMoving)
        {
            Ellipsis.Text = "";
            shownDots = 0;
            sinceDot = 0;
        }
    }

    protected override void OnUpdate()
    {
        sinceDot += Time.Delta;
        // At most one step is made per frame, and the surplus of a long frame is dropped. The six
        // texts repeat after about three seconds.
        if (sinceDot <= DotSeconds)
            return;
        sinceDot = 0;
        shownDots = (shownDots + 1) % dots.Length;
        Ellipsis.Text = dots[shownDots];
    }
}
