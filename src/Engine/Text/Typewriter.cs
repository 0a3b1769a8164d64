namespace Hufu.Engine;

/// <summary>Shows the text of its label letter by letter. Starts again each time the component is enabled or the text changes.</summary>
public class Typewriter : Component
{
    private Label? label;
    private string written = "";
    private float time;

    public float LettersPerSecond { get; set; } = 20;

    /// <summary>Raised when the whole text is shown.</summary>
    public Signal Finished { get; } = new();

    public bool IsWriting { get; private set; }

    /// <summary>Shows the rest of the text immediately.</summary>
    public void Finish()
    {
        if (!IsWriting)
            return;
        IsWriting = false;
        label!.VisibleLetters = -1;
        Finished.Raise(Node);
    }

    protected internal override void OnEnable() => Begin();

    protected internal override void OnDisable()
    {
        IsWriting = false;
        label?.VisibleLetters = -1;
    }

    protected internal override void OnUpdate()
    {
        if (label == null || label.Text != written)
            Begin();
        if (!IsWriting)
            return;
        time += Time.RealDelta;
        label!.VisibleLetters = (int)(time * LettersPerSecond);
        if (label.VisibleLetters >= label.LetterCount)
            Finish();
    }

    private void Begin()
    {
        label ??= Node.Get<Label>();
        if (label == null)
            return;
        written = label.Text;
        time = 0;
        IsWriting = written != "";
        label.VisibleLetters = IsWriting ? 0 : -1;
    }
}
