namespace Veltrane.Game.Battle;

/// <summary>A curtain that opens and closes as moves are made. Its card can be played only while it is open.</summary>
public abstract class CurtainEffect : VisibleEffect
{
    protected const float LeaveTime = 0.5f;

    private const float OpeningTime = 1.1f;

    /// <summary>How many moves the closed phase lasts.</summary>
    private int m_OpenStep;

    /// <summary>How many moves the open phase lasts.</summary>
    private int m_CloseStep;

    private bool _startsOpen;
    private int _switches;
    private int m_CurStep;
    private Tween? _opening;

    /// <summary>The phase by which moves are counted, which changes as soon as the curtain starts to move.</summary>
    public bool IsOpen => _startsOpen == (_switches % 2 == 0);

    /// <summary>The curtain is still parting, and refuses taps.</summary>
    public bool IsOpening => _opening is { IsPlaying: true };

    private int PhaseLength => IsOpen ? m_CloseStep : m_OpenStep;

    /// <summary>A phase of length 0 never ends.</summary>
    private int StepInPhase => PhaseLength == 0 ? m_CurStep : m_CurStep % PhaseLength;

    public override void Init(AdditionalEffectID additionalEffectID, AdditionalEffectManager manager)
    {
        base.Init(additionalEffectID, manager);
        _startsOpen = CountNewCurtain() % 2 == 1;
    }

    public override void ReadRow(AdditionalEffectData row)
    {
        base.ReadRow(row);
        (m_OpenStep, m_CloseStep) = (row.Whole(1), row.Whole(2));
    }

    /// <summary>A card that the next move shuts away is of no use to new faces.</summary>
    public override bool IsCalculateProbability(ref MergePokerData data) => !IsOpen || PhaseLength - StepInPhase != 1;

    /// <summary>Answers how many of this kind were made before, since the game started; their first phases alternate.</summary>
    protected abstract int CountNewCurtain();

    /// <summary>Shows the current phase at once.</summary>
    protected abstract void ShowPhase();

    /// <summary>Moves into the current phase.</summary>
    protected abstract void ShowSwitch(bool isUndo);

    protected override bool Fits(PokerTemplate top) => (IsTrigger || (IsOpen && !IsOpening)) && base.Fits(top);

    protected override void OnLoaded() => ShowPhase();

    protected override void EnterStart() => ShowPhase();

    /// <summary>Uncovered again, the curtain starts over in its first phase, though its count carries on.</summary>
    protected override void EnterNon()
    {
        _switches = 0;
        _opening?.Kill();
    }

    protected override void OnMove()
    {
        m_CurStep++;
        if (StepInPhase != 0)
            return;
        m_CurStep = 0;
        Switch(isUndo: false);
        if (IsOpen)
            _opening = Tween.Delay(OpeningTime).For(this);
    }

    protected override void OnMoveUndone()
    {
        if (m_CurStep > 0)
            m_CurStep--;
        else if (_switches > 0)
        {
            Switch(isUndo: true);
            m_CurStep = PhaseLength - 1;
        }
    }

    private void Switch(bool isUndo)
    {
        _switches += isUndo ? -1 : 1;
        _opening?.Kill();
        ShowSwitch(isUndo);
    }
}
