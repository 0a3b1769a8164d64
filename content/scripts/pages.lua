-- Pages written in Lua. The page type "Example" is the module 'pages.Example', which returns a table with the functions
-- that the page manager calls: _init_, _prepare_, _submit_, _restore, tryBack, _showEnd, _release, Update.

-- The game calls this once with what it offers to pages. The answer makes the object behind a page.
function initLuaPageSystem(host)
    local Page = {}

    -- What the page was opened with.
    function Page:initialData()
        return host.getter.InitialData(self)
    end

    function Page:pageName()
        return host.getter.PageName(self)
    end

    function Page:enableInput()
        host.enableInput(self)
    end

    function Page:disableInput()
        host.disableInput(self)
    end

    function Page:setAnimationTransition(name, clip)
        host.setAnimationTransition(self, name, clip)
    end

    function Page:hide()
        MenuManager.Instance:hidePage(self:pageName())
    end

    -- What the layout of the page calls by this name.
    function Page:node(name)
        return BindingData.Get(self.__page__.Node, false):GetObject(name)
    end

    function Page:label(name)
        return LuaWidgetExtensions.GetLabel(self:node(name))
    end

    function Page:button(name)
        return LuaWidgetExtensions.GetButton(self:node(name))
    end

    function Page:toggle(name)
        return LuaWidgetExtensions.GetToggle(self:node(name))
    end

    -- The game looks for functions in the object itself, so each object gets those of its class.
    return function(type, page)
        local object = { __page__ = page }
        for _, source in ipairs({ Page, require('pages.' .. type) }) do
            for name, member in pairs(source) do
                object[name] = member
            end
        end
        return object
    end
end
