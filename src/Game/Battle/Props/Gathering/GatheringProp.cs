using System.Globalization;

namespace Veltrane.Game.Battle;

/// <summary>A prop that lies on cards until merges have sent it a number of things (its first parameter).</summary>
public abstract class GatheringProp : VisibleProp
{
    private const float EntranceTime = 0.6f;

    /// <summary>What has landed, until the undo of its card.</summary>
    private readonly List<GatheredEffect> _additional = [];
    private int _needed;
    private int _inFlight;

    /// <summary>The number that it shows: how many are still to land.</summary>
    public int collectNum => _needed - Landed;

    /// <summary>False as soon as enough are on their way.</summary>
    public virtual bool IsAccepting => IsEnable && collectNum > _inFlight;

    public override bool HoldsUndo => _inFlight > 0;

    protected int Landed => _additional.Count;

    /// <summary>Where they land.</summary>
    public Vector3 GetPoint() => Visual!.FindDeep("Point")!.Position;

    public override float FirstShow()
    {
        base.FirstShow();
        Node.LocalScale = Vector3.Zero;
        Node.ScaleTo(1, EntranceTime * 0.8f).Eased(Ease.OutBack).For(this);
        return EntranceTime;
    }

    /// <summary>One has set off; with the last that is needed, the prop stops being a target.</summary>
    public virtual void GetCanHide() => _inFlight++;

    /// <summary>One has landed.</summary>
    public void AddStep(GatheredEffect effect)
    {
        _inFlight--;
        _additional.Add(effect);
        ShowCount();
        if (collectNum > 0)
            Receive();
        else
            Depart();
    }

    /// <summary>Gives one back, because the merge of its card is undone.</summary>
    public void UpdateUI(GatheredEffect effect)
    {
        var wasDone = collectNum == 0;
        if (!_additional.Remove(effect))
            return;
        ShowCount();
        if (wasDone)
            ComeBack();
    }

    protected override bool ReadParameters(string[] fields)
    {
        if (int.TryParse(fields.FirstOrDefault(), CultureInfo.InvariantCulture, out _needed) && _needed > 0)
            return true;
        DebugEx.LogError($"The {ScenePropsType} of this level has no count.");
        return false;
    }

    protected override void OnLoaded(Node visual) => ShowCount();

    /// <summary>One has landed that is not the last.</summary>
    protected abstract void Receive();

    protected abstract void Depart();

    protected abstract void ComeBack();

    protected virtual void ShowCount() =>
        Visual!.FindDeep(EffectArt.CounterName)!.Require<WorldText>().Text = $"{collectNum}";
}
