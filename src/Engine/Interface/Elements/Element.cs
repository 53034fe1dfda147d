namespace Reedhaven.Engine;

/// <summary>A box of the interface: styled, laid out among its siblings, able to hear the pointer. Everything visible is made of these.</summary>
public partial class Element
{
    readonly List<Element> children = [];
    List<string>? classes;

    public string Name { get; set; } = "";

    /// <summary>Shown beside the pointer after it has rested here for a moment.</summary>
    public string Tooltip { get; set; } = "";

    /// <summary>Whether presses land on this element. Its children decide for themselves.</summary>
    public bool Pickable { get; set; } = true;

    public Element? Parent { get; private set; }

    /// <summary>The panel that shows the element; null while it hangs in no document.</summary>
    public Panel? Panel { get; private set; }

    /// <summary>Where children go and are counted; a scroll view keeps them one level deeper.</summary>
    protected virtual Element Inside => this;

    public int Count => Inside.children.Count;
    public Element this[int index] => Inside.children[index];

    /// <summary>The direct children, also those that a control made for itself.</summary>
    internal List<Element> All => children;

    /// <summary>Appends a child and gives it back. A child that hangs elsewhere moves.</summary>
    public T Add<T>(T child) where T : Element
    {
        Insert(int.MaxValue, child);
        return child;
    }

    public void Insert(int index, Element child) => Inside.Hang(child, index);

    public void Remove() => Parent?.Drop(this);

    public void Clear()
    {
        var inside = Inside;
        for (var i = inside.children.Count - 1; i >= 0; i--) inside.Drop(inside.children[i]);
    }

    /// <summary>Makes the element the last of its siblings: drawn over them, pressed before them.</summary>
    public void BringToFront()
    {
        if (Parent is not { } parent || parent.children[^1] == this) return;
        parent.children.Remove(this);
        parent.children.Add(this);
        parent.LayoutChanged();
        Repaint();
    }

    protected void Hang(Element child, int index)
    {
        for (var e = this; e is not null; e = e.Parent)
            if (e == child) throw new InvalidOperationException("An element cannot hang inside itself.");
        child.Remove();
        children.Insert(Math.Min(index, children.Count), child);
        child.Parent = this;
        child.TextStyleChanged(layout: true);
        child.Attach(Panel);
        child.SizeChanged();
        MarkPath();
    }

    void Drop(Element child)
    {
        if (!children.Remove(child)) return;
        child.Parent = null;
        child.Attach(null);
        if (!child.absolute) LayoutChanged();
        Panel?.PictureChanged();
    }

    internal void Attach(Panel? panel)
    {
        if (Panel == panel) return;
        Panel = panel;
        Rest();
        foreach (var child in children) child.Attach(panel);
    }

    /// <summary>The first element of that name, this one included, in the order of the tree.</summary>
    public Element? Find(string name)
    {
        if (Name == name) return this;
        foreach (var child in children)
            if (child.Find(name) is { } found) return found;
        return null;
    }

    /// <summary>Fills the list with every element of a kind, in the order of the tree.</summary>
    public void FindAll<T>(List<T> into) where T : Element
    {
        if (this is T match) into.Add(match);
        foreach (var child in children) child.FindAll(into);
    }

    public bool HasClass(string name) => classes?.Contains(name) == true;

    public void AddClass(string name)
    {
        if (!HasClass(name)) (classes ??= []).Add(name);
    }

    /// <summary>Whether the element is the other one or hangs somewhere inside it.</summary>
    public bool IsWithin(Element other)
    {
        for (var e = this; e is not null; e = e.Parent)
            if (e == other) return true;
        return false;
    }
}
