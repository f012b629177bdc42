namespace Veltrane.Game.Battle;

/// <summary>A card or a prop: it covers what lies beneath it, and is covered by what lies on it.</summary>
public abstract class CardGameElementBase : GenericSceneElement<CardGameElementBase>, IComparable<CardGameElementBase>
{
    public RAction<CardGameElementBase>? RRemoveChild;
    public RAction<CardGameElementBase>? RAddChild;

    private EVisibleState _VisibleState;
    private CardGameElementRaycast _raycast = null!;
    private int _timesCleared;

    public CardTemplateData CardTemplateData { get; } = new();

    /// <summary>The elements that lie on this one.</summary>
    public List<CardGameElementBase> CardChilds { get; } = [];

    /// <summary>The elements that this one lies on.</summary>
    public List<CardGameElementBase> CardParents { get; } = [];

    public bool IsCovered => CardChilds.Count > 0;

    /// <summary>The element's place in the field, which follows the field when that slides.</summary>
    public Vector3 StagePos { get; set; }

    public Vector3 InitStagePos { get; set; }

    public bool IsOperation { get; set; }

    public bool IsDisplay { get; protected set; } = true;

    public CardSortOrderController SortOrder { get; private set; } = null!;

    /// <summary>Readies the element for a level.</summary>
    public virtual void Init()
    {
        _VisibleState = EVisibleState.Visible;
        IsOperation = true;
        Display();
    }

    public override void ResourceClear() => _timesCleared++;

    public virtual int CompareTo(CardGameElementBase? other) => Node.Position.Z.CompareTo(other?.Node.Position.Z);

    public virtual void AddChild(CardGameElementBase element)
    {
        AddOnce(CardChilds, element);
        AddOnce(CardTemplateData.CardChilds, element);
        RAddChild?.Dispatch(element);
    }

    public virtual void AddParent(CardGameElementBase element)
    {
        AddOnce(CardParents, element);
        AddOnce(CardTemplateData.CardParents, element);
    }

    public virtual void RemoveChild(CardGameElementBase element)
    {
        CardChilds.Remove(element);
        RRemoveChild?.Dispatch(element);
    }

    public virtual void RemoveParent(CardGameElementBase element) => CardParents.Remove(element);

    public virtual void ChildRemoveParent() { }

    public virtual void ClearRelation()
    {
        CardChilds.Clear();
        CardParents.Clear();
        CardTemplateData.CardChilds.Clear();
        CardTemplateData.CardParents.Clear();
    }

    /// <summary>Lifts the element off everything that it lies on.</summary>
    public virtual void RemoveSelf()
    {
        foreach (var below in Enumerable.Reverse(CardParents).ToList())
        {
            below.RemoveChild(this);
            RemoveParent(below);
        }
    }

    /// <summary>Puts the element back on what it lay on.</summary>
    public virtual void AddSelf()
    {
        foreach (var below in CardTemplateData.CardParents.ToList())
        {
            below.AddChild(this);
            AddParent(below);
        }
    }

    /// <summary>Links the element with whatever lies on it now.</summary>
    public virtual void CardRelation() => _raycast.CardRelation();

    public virtual List<CardGameElementRaycastData> GetBoxCollierSize() =>
        Node.GetAllInChildren<CollisionBox>().ConvertAll(CardGameElementRaycastData.Of);

    public virtual bool IsParticipationRayCast() => true;

    public virtual bool IsClickInStageSimulator() => true;

    public virtual void Display()
    {
        IsDisplay = true;
        RefreshLayer();
    }

    public virtual void Hide()
    {
        IsDisplay = false;
        SetLayer(GameLayerType.HideLayer);
    }

    public virtual void RefreshLayer() => SetLayer(GameLayerType.CardTemplate);

    public virtual void RefreshSortLayer() { }

    public virtual void SetLayer(GameLayerType layer) => L2Tools.ChangeGameObjectLayer(Node, layer);

    /// <summary>Drops or adds a reason for not being visible, and answers whether none is left.</summary>
    public bool IsVisible(EVisibleState state, bool visible)
    {
        _VisibleState = visible ? _VisibleState & ~state : _VisibleState | state;
        return IsVisible();
    }

    public bool IsVisible(EVisibleState state) => (state & ~_VisibleState) != 0;

    public bool IsVisible() => _VisibleState == EVisibleState.Visible;

    /// <summary>Everything beneath this element, directly or not.</summary>
    public List<CardGameElementBase> GetAllParents()
    {
        List<CardGameElementBase> found = [];
        Visit(this);
        return found;

        void Visit(CardGameElementBase element)
        {
            foreach (var below in element.CardParents.Where(below => !found.Contains(below)))
            {
                found.Add(below);
                Visit(below);
            }
        }
    }

    /// <summary>
    /// Loads a part of this element, on its layer and at its sort order. A part that arrives after the element was
    /// cleared goes straight back to the pool.
    /// </summary>
    public void GetPrefab(string? name, Node? parent, PrefabType type, Action<Node>? call = null)
    {
        var askedAt = _timesCleared;
        PoolManager.Instance.GetPrefab(name, parent, type, Adopt);

        void Adopt(Node part)
        {
            if (askedAt != _timesCleared || !this.IsAlive())
            {
                PoolManager.Instance.RetrunPrefab(part);
                return;
            }

            part.SetLayerDeep(Node.Layer);
            part.Get<SetRenderAlpha>()?.OnReset();
            SortOrder.RefershSortOrder();
            call?.Invoke(part);
        }
    }

    public void EnableCollider() => SwitchColliders(true);

    public void DisableCollider() => SwitchColliders(false);

    protected override void OnInit(object? data)
    {
        _raycast = Attach<CardGameElementRaycast>();
        SortOrder = Attach<CardSortOrderController>();
    }

    /// <summary>Turns the cards face down again that lie under this element after an undo.</summary>
    protected void HideCardsBeneath()
    {
        foreach (var card in CardTemplateData.CardParents.OfType<CardTemplate>().ToList())
            card.OperationUndoHideCard();
    }

    private void SwitchColliders(bool on)
    {
        foreach (var box in Node.GetAllInChildren<CollisionBox>(includeInactive: true))
            box.Enabled = on;
    }

    private static void AddOnce(List<CardGameElementBase> list, CardGameElementBase element)
    {
        if (!list.Contains(element))
            list.Add(element);
    }
}
