namespace Veltrane.Game.Look;

/// <summary>The fluent calls by which a template places, sizes, names and keeps its nodes.</summary>
public static class NodeBuilding
{
    private const float GrowingTextLines = 1.7f;

    extension(Node node)
    {
        /// <summary>Places the node from its anchor, at first the parent's centre. Layouts then leave it alone.</summary>
        public Node At(float x, float y)
        {
            node.AnchoredPosition = new Vector2(x, y);
            return node.Floating();
        }

        /// <summary>Puts the node's centre on an <see cref="Edge"/> of its parent, moved by an offset.</summary>
        public Node At(Vector2 edge, float x = 0, float y = 0) => node.Anchor(edge.X, edge.Y).At(x, y);

        /// <summary>Fits the node inside an <see cref="Edge"/> of its parent, moved by an offset.</summary>
        public Node Pin(Vector2 edge, float x = 0, float y = 0)
        {
            node.Pivot = edge;
            return node.At(edge, x, y);
        }

        /// <summary>Fixes the size, also of a row, column, text or text button that would fit itself.</summary>
        public Node Sized(float width, float height) => node.Wide(width).High(height);

        public Node Wide(float width)
        {
            node.Get<Layout>()?.FitWidth = false;
            node.Size = node.Size with { X = width };
            node.Get<ButtonLook>()?.Face.Wide(width);
            Kit.LimitButtonWidth(node, width);
            return node;
        }

        public Node High(float height)
        {
            node.Get<Layout>()?.FitHeight = false;
            node.Size = node.Size with { Y = height };
            node.Get<ButtonLook>()?.Face.High(height);
            return node;
        }

        public Node Scaled(float scale)
        {
            node.LocalScale = new Vector3(scale, scale, 1);
            return node;
        }

        /// <summary>Turns the node counter-clockwise.</summary>
        public Node Turned(float degrees)
        {
            node.LocalAngles = new Vector3(0, 0, degrees);
            return node;
        }

        public Node Tinted(Color color)
        {
            node.Require<Graphic>().Color = color;
            return node;
        }

        public Node Named(string name)
        {
            node.Name = name;
            return node;
        }

        /// <summary>Names the node and lists it among its panel's <see cref="BaseUI.UI"/> parts.</summary>
        public Node Part(string name)
        {
            node.Tag = BaseUI.PartTag;
            return node.Named(name);
        }

        public Node Hidden()
        {
            node.Active = false;
            return node;
        }

        /// <summary>Makes the node's graphic stop taps, which pictures and texts otherwise let through.</summary>
        public Node Blocking()
        {
            node.Require<Graphic>().BlocksPointer = true;
            return node;
        }

        /// <summary>Keeps the node out of its parent's layout.</summary>
        public Node Floating()
        {
            node.GetOrAdd<LayoutItem>().Floats = true;
            return node;
        }

        /// <summary>Gives the node the room that is left in its row or column. A text then starts at the left.</summary>
        public Node Growing()
        {
            node.GetOrAdd<LayoutItem>().Grows = true;
            if (node.Get<TextFitter>() is not { } text)
                return node;
            (text.FitWidth, text.MaxHeight) = (false, node.Require<Label>().FontSize * GrowingTextLines);
            return node.Aligned(Edge.Left);
        }

        public Node Padded(float horizontal, float vertical)
        {
            node.Require<Layout>().Padding = new Margins(horizontal, vertical);
            return node;
        }

        /// <summary>Gathers a text's lines, or the children of a row, column or grid, at an <see cref="Edge"/>.</summary>
        public Node Aligned(Vector2 edge)
        {
            node.Get<LineLayout>()?.Alignment = edge;
            node.Get<GridLayout>()?.Alignment = edge;
            node.Get<Label>()?.Align = (TextAlign)(int)(edge.X * 2 + (1 - edge.Y) * 6);
            return node;
        }

        /// <summary>Keeps the node in a field: <c>.Into(out panel.rewardRow)</c>.</summary>
        public Node Into(out Node target) => target = node;

        /// <summary>Keeps the first component of the field's type on or under the node.</summary>
        public Node Into<T>(out T target)
            where T : Component
        {
            target =
                node.GetInChildren<T>(includeInactive: true)
                ?? throw new InvalidOperationException($"{node.Path} holds no {typeof(T).Name}.");
            return node;
        }

        /// <summary>Adjusts the first component of a type on or under the node, or keeps it in a property or list.</summary>
        public Node Set<T>(Action<T> adjust)
            where T : Component
        {
            node.Into(out T component);
            adjust(component);
            return node;
        }

        /// <summary>Lets a double press of the button count once.</summary>
        public Node AsSwitch() => node.Set<Button>(button => button.IsSwitch = true);
    }
}
